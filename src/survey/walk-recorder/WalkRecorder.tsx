import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {useKeepAwake} from '../../platform/system/keepAwake';
import {adminScreenStyles, SCREEN_PADDING} from '../../staff/kit/adminScreenStyles';
import {enterAnimation} from '../../ui/enterAnimation';
import {PillButton} from '../../ui/PillButton';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {useShieldAround} from '../../ui/sheets/touchShield';
import {exportFile} from '../exportFile';
import {surveyStyles} from '../surveyStyles';
import {createWalkRecorder} from './walkRecorder';
import {
  type WalkRecording,
  walkCsv,
  walkDetailRows,
  walkFileName,
  walkSummary,
} from './walkRecording';

/** Records what live positioning is made of, on a walk through the building. */
export function WalkRecorder() {
  useKeepAwake();
  const {bottom} = useSafeAreaInsets();
  const [recorder] = useState(createWalkRecorder);
  const {isOpened, isRecording, recording, time} = useStore(recorder.store);
  // Other buttons come up under the thumb: its second tap would stop the walk, or export it.
  useShieldAround(isRecording);
  const [isAsking, setIsAsking] = useState(false);
  useEffect(() => {
    void recorder.open();
    return recorder.close;
  }, [recorder]);

  return (
    <View style={[adminScreenStyles.screen, look.screen]}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <Animated.View entering={enterAnimation(1)} style={adminScreenStyles.card}>
          {walkDetailRows(walkSummary(recording, time)).map(({label, value}, index) => (
            <View
              accessible
              key={label}
              style={[adminScreenStyles.row, index === 0 && look.firstRow]}
            >
              <Text style={adminScreenStyles.rowLabel}>{label}</Text>
              <Text style={adminScreenStyles.rowValue}>{value}</Text>
            </View>
          ))}
        </Animated.View>
      </ScrollView>
      {isOpened && (
        <View style={[look.buttons, {paddingBottom: SCREEN_PADDING + bottom}]}>
          {isRecording ? (
            <>
              <WideButton isMain label="Mark spot" onPress={recorder.markSpot} />
              <WideButton label="Stop recording" onPress={recorder.stopRecording} />
            </>
          ) : (
            <>
              <WideButton
                isMain
                label="Start recording"
                onPress={recording ? () => setIsAsking(true) : recorder.startRecording}
              />
              {recording && <WideButton label="Export CSV" onPress={() => exportWalk(recording)} />}
            </>
          )}
        </View>
      )}
      <ConfirmModal
        visible={isAsking}
        title="Start a new walk?"
        message="The last walk is replaced. Export it first if you need it."
        confirmText="Start"
        onConfirm={() => {
          setIsAsking(false);
          recorder.startRecording();
        }}
        onCancel={() => setIsAsking(false)}
      />
    </View>
  );
}

const exportWalk = (walk: WalkRecording) =>
  exportFile({
    path: `walks/${walkFileName(walk.deviceModel, new Date(walk.startedAt))}`,
    content: () => walkCsv(walk),
    title: 'Export walk',
  });

type ButtonProps = {label: string; isMain?: boolean; onPress: () => void};

const WideButton = ({label, isMain = false, onPress}: ButtonProps) => (
  <PillButton
    onPress={onPress}
    style={isMain ? surveyStyles.primaryButton : surveyStyles.secondaryButton}
  >
    <Text style={isMain ? surveyStyles.primaryLabel : surveyStyles.secondaryLabel}>{label}</Text>
  </PillButton>
);

const look = StyleSheet.create({
  screen: {paddingTop: SCREEN_PADDING, paddingHorizontal: SCREEN_PADDING},
  firstRow: {borderTopWidth: 0},
  buttons: {gap: 10, paddingTop: SCREEN_PADDING},
});
