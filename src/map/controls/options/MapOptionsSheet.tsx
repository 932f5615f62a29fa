import type {PositioningMode} from '../../../positioning/gps/gpsHandoff';
import {POSITIONING_CHOICES} from '../../../positioning/gps/gpsHandoff';
import {DraggableSheet} from '../../../ui/sheets/DraggableSheet';
import type {CameraMode} from '../../settings/cameraModes';
import {SHOW_LIVE_POSITION} from '../../settings/mapSettings';
import {LinkRow, OptionGroup, SegmentedRow, SwitchRow, TiltRow} from './OptionRows';

type CameraChoice = {value: CameraMode; label: string};

const CAMERAS_2D: CameraChoice[] = [
  {value: 'topDown', label: '1'},
  {value: 'tilted', label: '2'},
];
const CAMERAS_3D: CameraChoice[] = [
  {value: 'user', label: '1'},
  {value: 'userSide', label: '2'},
  {value: 'overview', label: '3'},
];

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
  const accent = props.isEmergency ? 'emergency' : 'brand';

  return (
    <DraggableSheet title="Map options" onClose={props.onClose}>
      <OptionGroup label="View">
        <SegmentedRow
          label="Camera"
          choices={props.is3DView ? CAMERAS_3D : CAMERAS_2D}
          selectedValue={props.cameraMode}
          isDisabled={props.isCameraModeDisabled}
          onSelect={props.onSelectCameraMode}
        />
        {props.is3DView && (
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
        {props.is3DView && (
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
      {SHOW_LIVE_POSITION && (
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
      {props.areMapToolsShown && (
        <OptionGroup label="Debug tools">
          <LinkRow label="Graph, GPS circles, walk, stairs" onPress={props.onOpenDebugTools} />
        </OptionGroup>
      )}
    </DraggableSheet>
  );
}
