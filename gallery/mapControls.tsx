import {type ComponentProps, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {BottomRow} from '../src/map/controls/BottomRow';
import {LocationBanner} from '../src/map/controls/banner/LocationBanner';
import {PillExit} from '../src/map/controls/banner/PillExit';
import {CornerButtons} from '../src/map/controls/CornerButtons';
import {MapBackButton} from '../src/map/controls/MapBackButton';
import {
  cornerButtonsBottom,
  cornerColumnBottom,
  topRowTop,
} from '../src/map/controls/mapControlLayout';
import {CameraReadout} from '../src/map/controls/options/CameraReadout';
import {DebugDpad} from '../src/map/controls/options/DebugDpad';
import {RouteButton} from '../src/map/controls/route/RouteButton';

const ignore = () => {};

type Props = {
  banner?: Partial<ComponentProps<typeof LocationBanner>>;
  route?: Partial<ComponentProps<typeof RouteButton>>;
  row?: Partial<ComponentProps<typeof BottomRow>>;
  corner?: Partial<ComponentProps<typeof CornerButtons>>;
  hasDpad?: boolean;
};

/** Every control of the student map in its place, over a plain ground. */
function Controls({banner, route, row, corner, hasDpad = false}: Props) {
  const rowBottom = cornerButtonsBottom(0, route !== undefined);
  return (
    <View style={styles.map}>
      <PillExit>
        {banner && (
          <LocationBanner
            locationName="Room 1708"
            isRouting={false}
            instructionText=""
            top={topRowTop(0)}
            {...banner}
          />
        )}
      </PillExit>
      {route && (
        <RouteButton
          status="idle"
          onPreview={ignore}
          onStart={ignore}
          onReroute={ignore}
          onEnd={ignore}
          onCancel={ignore}
          onClose={ignore}
          onChangeRoute={ignore}
          {...route}
        />
      )}
      <BottomRow
        bottom={rowBottom}
        areControlsHidden={false}
        selectedLevel={17}
        userLevel={1}
        destinationLevel={null}
        isEmergency={false}
        isDrifted={false}
        onOpenMapOptions={ignore}
        onSelectFloor={ignore}
        onRecenter={ignore}
        {...row}
      />
      <CornerButtons
        bottom={cornerColumnBottom(rowBottom)}
        isEmergency={false}
        evacuationKind={null}
        isLocationOff={false}
        is3DView={false}
        isViewSwitchDisabled={false}
        isLivePositionOn={false}
        isLivePositionBusy={false}
        hasLivePositionError={false}
        onSwitchEvacuation={ignore}
        onLocationOffPress={ignore}
        onToggle3DView={ignore}
        onToggleLivePosition={ignore}
        {...corner}
      />
      {hasDpad && (
        <>
          <CameraReadout
            cameraDebugInfo={{
              longitude: -38.25,
              latitude: 15.1,
              zoom: 19.34,
              pitch: 40,
              heading: 228,
            }}
          />
          <DebugDpad
            isWeakWifiSimulated
            onStartWalking={ignore}
            onStopWalking={ignore}
            onToggleWeakWifi={ignore}
          />
        </>
      )}
      <MapBackButton top={topRowTop(0)} onPress={ignore} />
    </View>
  );
}

export const MapAtRest = () => <Controls corner={{isLocationOff: true}} hasDpad />;

export const RoomSelected = () => (
  <Controls banner={{}} route={{}} corner={{isLivePositionOn: true}} />
);

export const RoutePreviewed = () => (
  <Controls
    banner={{locationName: 'Faculty consultation and student services office'}}
    route={{status: 'preview', lengthMetres: 123.5}}
    row={{destinationLevel: 18}}
    corner={{isViewSwitchDisabled: true, isLivePositionOn: true, isLivePositionBusy: true}}
  />
);

export const RouteRestricted = () => (
  <Controls
    banner={{locationName: 'Turn on Location to keep tracking', isError: true, onPress: ignore}}
    route={{disabledLabel: 'Restricted area'}}
    corner={{isLivePositionOn: true, hasLivePositionError: true}}
  />
);

export const RouteFollowed = () => (
  <Controls
    banner={{
      isRouting: true,
      instructionText: 'Take the stairs to floor 18 in 12 m',
      instructionKind: 'stairs',
    }}
    route={{status: 'active', hasAlternative: true}}
    row={{userLevel: 17, destinationLevel: 18, isDrifted: true}}
  />
);

export const EmergencyRoute = () => (
  <Controls
    banner={{
      isRouting: true,
      instructionText: 'Turn left in 8 m',
      instructionKind: 'left',
      isEmergency: true,
    }}
    route={{status: 'active', isEmergency: true, hasAlternative: true}}
    row={{userLevel: 17, destinationLevel: 1, selectedLevel: 1, isEmergency: true}}
    corner={{isEmergency: true, evacuationKind: 'footbridge', isLivePositionOn: true}}
  />
);

/** A banner that changes, goes and comes back, with the route button. */
export function ControlsInMotion() {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep(current => (current + 1) % 4), 2500);
    return () => clearInterval(timer);
  }, []);
  const routing = {isRouting: true, instructionText: 'Turn right in 20 m'} as const;
  return (
    <Controls
      banner={[{}, {...routing, instructionKind: 'right' as const}, {}, undefined][step]}
      route={
        [
          {},
          {status: 'active' as const},
          {status: 'active' as const, isEmergency: true},
          undefined,
        ][step]
      }
      row={{destinationLevel: step === 1 ? 18 : null}}
    />
  );
}

const styles = StyleSheet.create({map: {flex: 1, backgroundColor: '#DDE3DA'}});
