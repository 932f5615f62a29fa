import {Map as MapIcon} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {AccountRole} from '../../../account/roles';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {ErrorText} from '../../../ui/ErrorText';
import {PillButton} from '../../../ui/PillButton';
import {PillLabel} from '../../../ui/PillLabel';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import type {AlertProgress, AlertTeamMember, ConsoleCheckIn} from '../data/alertData';
import type {TeamProgressStep} from '../data/staffAlertCalls';
import {
  askSafetyLabel,
  canAskSafety,
  teamProgressFor,
  teamProgressLabel,
} from '../rules/alertPermissions';
import {type CloseState, closeUnlocksLabel} from '../rules/closeRule';
import type {AlertAction} from './alertActions';

const MAP_ICON_SIZE = 20;

type Props = {
  progress: AlertProgress | undefined;
  checkIn: ConsoleCheckIn | undefined;
  team: readonly AlertTeamMember[];
  accountRole: AccountRole | null;
  accountId: string | null;
  isMock: boolean;
  /** Null for somebody who can't close this alert at any time. */
  closeState: CloseState | null;
  floorId: string | null;
  running: AlertAction | null;
  errors: Record<AlertAction, string>;
  onReportProgress: (step: TeamProgressStep) => void;
  onAsk: () => void;
  onClose: () => void;
  onShowOnMap: (floorId: string) => void;
};

/** What somebody can do about an alert at this moment, always in reach of the thumb. */
export function AlertActionColumn(props: Props) {
  const {progress, checkIn, team, accountRole, accountId, isMock, closeState, floorId} = props;
  const {running, errors} = props;
  const {bottom} = useSafeAreaInsets();
  const step = teamProgressFor(progress, team, accountId);
  const unlocksLabel = closeState && closeUnlocksLabel(closeState);
  const isBusy = running !== null;
  return (
    <View style={[styles.column, {paddingBottom: bottom + 16}]}>
      <ErrorText text={step && errors.progress} style={[styles.note, styles.failure]} />
      {step && (
        <ActionButton
          label={teamProgressLabel(step)}
          isPrimary
          isRunning={running === 'progress'}
          isDisabled={isBusy}
          onPress={() => props.onReportProgress(step)}
        />
      )}
      {closeState?.reason === null && unlocksLabel && (
        <Text style={styles.note}>{unlocksLabel}</Text>
      )}
      {closeState && closeState.reason !== null && (
        <ActionButton label="Close alert" isPrimary isDisabled={isBusy} onPress={props.onClose} />
      )}
      <ErrorText text={errors.ask} style={[styles.note, styles.failure]} />
      {canAskSafety(progress, checkIn, accountRole, isMock) && (
        <ActionButton
          label={askSafetyLabel(checkIn)}
          isRunning={running === 'ask'}
          isDisabled={isBusy}
          onPress={props.onAsk}
        />
      )}
      {floorId !== null && (
        <ActionButton
          label="Show on map"
          icon={<MapIcon size={MAP_ICON_SIZE} color={TEXT_PRIMARY} />}
          isDisabled={isBusy}
          onPress={() => props.onShowOnMap(floorId)}
        />
      )}
    </View>
  );
}

type ActionButtonProps = {
  label: string;
  icon?: ReactNode;
  isPrimary?: boolean;
  isRunning?: boolean;
  isDisabled: boolean;
  onPress: () => void;
};

const ActionButton = ({
  label,
  icon,
  isPrimary = false,
  isRunning = false,
  isDisabled,
  onPress,
}: ActionButtonProps) => (
  <PillButton
    label={label}
    isBusy={isRunning}
    isDisabled={isDisabled}
    onPress={onPress}
    style={[styles.pill, isPrimary ? styles.primary : styles.secondary]}
    frameStyle={isDisabled && !isRunning && styles.disabled}
  >
    {icon}
    <PillLabel text={label} style={styles.pillText} isBusy={isRunning} />
  </PillButton>
);

const styles = StyleSheet.create({
  column: {gap: 8, paddingTop: 12, paddingHorizontal: 16, backgroundColor: WHITE},
  note: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    color: SECONDARY_TEXT_COLOR,
    textAlign: 'center',
  },
  failure: {color: RED},
  pill: {flexDirection: 'row', gap: 8, height: 52},
  primary: {backgroundColor: BRAND_YELLOW},
  secondary: {backgroundColor: SURFACE},
  disabled: {opacity: 0.4},
  pillText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
