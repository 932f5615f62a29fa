import {useState} from 'react';
import {ActivityIndicator, ScrollView, StyleSheet, Text, View} from 'react-native';
import {PillSwitch} from '../../../map/controls/options/PillSwitch';
import {SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {ErrorText} from '../../../ui/ErrorText';
import {LoadingCover} from '../../../ui/LoadingCover';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../../ui/typography';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {LoadError} from '../../kit/LoadError';
import {useAutoCloseSetting} from './useAutoCloseSetting';

const SWITCH_LABEL = "Close alerts 3 days after they're raised";

/** Turning it on concerns every open alert, so only that asks first. */
export function AutoClose() {
  const {isOn, isLoading, isSaving, loadError, saveError, reload, save} = useAutoCloseSetting();
  const [isConfirming, setIsConfirming] = useState(false);

  const handleChange = (isWanted: boolean) => {
    if (isWanted) setIsConfirming(true);
    else save(false);
  };
  const handleConfirm = async () => {
    await save(true);
    setIsConfirming(false);
  };

  return (
    <View style={adminScreenStyles.screen}>
      <ScrollView contentContainerStyle={[adminScreenStyles.content, styles.content]}>
        {isOn === null && loadError !== '' && <LoadError text={loadError} onRetry={reload} />}
        {isOn !== null && (
          <View style={styles.row}>
            <Text style={styles.label}>{SWITCH_LABEL}</Text>
            {isSaving && !isConfirming && <ActivityIndicator size="small" color={TEXT_PRIMARY} />}
            <PillSwitch
              label={SWITCH_LABEL}
              isOn={isOn}
              accent="brand"
              isDisabled={isSaving}
              onToggle={() => handleChange(!isOn)}
            />
          </View>
        )}
        <ErrorText
          text={isConfirming ? null : saveError}
          style={[adminScreenStyles.message, styles.message]}
        />
      </ScrollView>
      <LoadingCover isShown={isLoading} />
      <ConfirmModal
        visible={isConfirming}
        title="Close every alert 3 days after it's raised?"
        message={saveError || 'This runs once a day.'}
        confirmText="Turn on"
        loading={isSaving}
        onConfirm={handleConfirm}
        onCancel={() => setIsConfirming(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: {gap: 12},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: SURFACE,
  },
  label: {
    flex: 1,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
  message: {textAlign: 'center'},
});
