import type {PositioningMode} from '../../../positioning/gps/gpsHandoff';
import {POSITIONING_CHOICES} from '../../../positioning/gps/gpsHandoff';
import {DraggableSheet} from '../../../ui/sheets/DraggableSheet';
import type {CameraMode} from '../../settings/cameraModes';
import {SHOW_LIVE_POSITION} from '../../settings/mapSettings';
import {cameraChoices, mapOptionsRows, switchAccent} from '../mapControlRules';
import {LinkRow, OptionGroup, SegmentedRow, SwitchRow, TiltRow} from './OptionRows';

type MapOptionsSheetProps = {
  is3DView: boolean;
  isRoutePreviewShown: boolean;
  cameraMode: CameraMode;
  isCameraModeDisabled: boolean;
  areNamesFlat: boolean;
  isOtherFloorsHidden: boolean;
  isCampusFocused: boolean;
  isCampusFaded: boolean;
  isEmergency: boolean;
  isLivePositionOn: boolean;
  positioningChoice: PositioningMode;
  areMapToolsShown: boolean;
  areControlsHidden: boolean;
  onToggleControlsHidden: () => void;
  onSelectCameraMode: (mode: CameraMode) => void;
  onTiltUp: () => void;
  onTiltDown: () => void;
  onToggleNamesFlat: () => void;
  onToggleOtherFloors: () => void;
  onToggleCampusFocus: () => void;
  onToggleCampusFade: () => void;
  onToggleLivePosition: () => void;
  onSelectPositioningChoice: (choice: PositioningMode) => void;
  onOpenPositioning: () => void;
  onOpenDebugTools: () => void;
  onClose: () => void;
};

/** How the map looks and where its dot comes from. The map screen holds every value. */
export function MapOptionsSheet(props: MapOptionsSheetProps) {
  const accent = switchAccent(props.isEmergency);
  const rows = mapOptionsRows(props.is3DView, SHOW_LIVE_POSITION, props.areMapToolsShown);

  return (
    <DraggableSheet title="Map options" onClose={props.onClose}>
      <OptionGroup label="View">
        <SegmentedRow
          label="Camera"
          choices={cameraChoices(props.is3DView)}
          selectedValue={props.cameraMode}
          isDisabled={props.isCameraModeDisabled}
          onSelect={props.onSelectCameraMode}
        />
        {rows.isTiltShown && (
          <TiltRow
            isDisabled={props.isRoutePreviewShown}
            onTiltUp={props.onTiltUp}
            onTiltDown={props.onTiltDown}
          />
        )}
        <SwitchRow
          label="Flat room names"
          isOn={props.areNamesFlat}
          accent={accent}
          onToggle={props.onToggleNamesFlat}
        />
        {rows.isOtherFloorsShown && (
          <SwitchRow
            label="Hide other floors"
            isOn={props.isOtherFloorsHidden}
            accent={accent}
            onToggle={props.onToggleOtherFloors}
          />
        )}
        <SwitchRow
          label="Focus on campus"
          isOn={props.isCampusFocused}
          accent={accent}
          onToggle={props.onToggleCampusFocus}
        />
        {props.isCampusFocused && (
          <SwitchRow
            label="Fade to white"
            isOn={props.isCampusFaded}
            accent={accent}
            onToggle={props.onToggleCampusFade}
          />
        )}
        <SwitchRow
          label="Hide buttons"
          isOn={props.areControlsHidden}
          accent={accent}
          onToggle={props.onToggleControlsHidden}
        />
      </OptionGroup>
      {rows.isPositionSectionShown && (
        <OptionGroup label="Position">
          <SwitchRow
            label="Live position"
            isOn={props.isLivePositionOn}
            accent={accent}
            onToggle={props.onToggleLivePosition}
          />
          <SegmentedRow
            label="Positioning"
            choices={POSITIONING_CHOICES}
            selectedValue={props.positioningChoice}
            onSelect={props.onSelectPositioningChoice}
          />
          <LinkRow label="Positioning options" onPress={props.onOpenPositioning} />
        </OptionGroup>
      )}
      {rows.isDebugToolsShown && (
        <OptionGroup label="Debug tools">
          <LinkRow label="Graph, GPS circles, walk, stairs" onPress={props.onOpenDebugTools} />
        </OptionGroup>
      )}
    </DraggableSheet>
  );
}
