import {Check} from 'lucide-react-native';
import {Pressable, Text} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {ErrorText} from '../../../ui/ErrorText';
import {AssigningRespondents} from '../../../ui/illustrations/AssigningRespondents';
import {PillButton} from '../../../ui/PillButton';
import {PillLabel} from '../../../ui/PillLabel';
import {assignedAlertsLabel, type Responder} from '../data/alertData';
import {Person, ResponderSheet} from './ResponderSheet';
import {ILLUSTRATION_HEIGHT, ROW_ICON_SIZE, styles} from './responderSheetStyles';

type Props = {
  visible: boolean;
  title: string;
  responders: readonly Responder[];
  /** On how many open alerts each responder is, by id. */
  alertCounts: ReadonlyMap<string, number>;
  pickedIds: readonly string[];
  lockedIds?: readonly string[];
  canSave: boolean;
  isSaving: boolean;
  errorText: string | null;
  onToggle: (id: string) => void;
  onSave: () => void;
  onClose: () => void;
};

/** Picks the responders of a team. */
export const AssignResponderSheet = ({
  visible,
  title,
  responders,
  alertCounts,
  pickedIds,
  lockedIds = [],
  canSave,
  isSaving,
  errorText,
  onToggle,
  onSave,
  onClose,
}: Props) => (
  <ResponderSheet
    visible={visible}
    title={title}
    onClose={onClose}
    illustration={<AssigningRespondents height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
    footer={
      <>
        <ErrorText text={errorText} style={styles.errorText} />
        <PillButton
          label="Done"
          isDisabled={!canSave}
          isBusy={isSaving}
          onPress={onSave}
          style={styles.donePill}
          frameStyle={(!canSave || isSaving) && styles.disabledPill}
        >
          <PillLabel text="Done" style={styles.doneText} isBusy={isSaving} />
        </PillButton>
      </>
    }
  >
    {responders.length === 0 && <Text style={styles.emptyText}>No responders yet</Text>}
    {responders.map(responder => (
      <PickRow
        key={responder.id}
        responder={responder}
        alertCount={alertCounts.get(responder.id)}
        isPicked={pickedIds.includes(responder.id)}
        isLocked={lockedIds.includes(responder.id)}
        isDisabled={isSaving}
        onToggle={() => onToggle(responder.id)}
      />
    ))}
  </ResponderSheet>
);

type PickRowProps = {
  responder: Responder;
  alertCount: number | undefined;
  isPicked: boolean;
  isLocked: boolean;
  isDisabled: boolean;
  onToggle: () => void;
};

const PickRow = ({
  responder: {initials, name},
  alertCount,
  isPicked,
  isLocked,
  isDisabled,
  onToggle,
}: PickRowProps) => (
  <Pressable
    accessibilityRole="checkbox"
    aria-checked={isPicked}
    aria-disabled={isLocked || isDisabled}
    disabled={isLocked || isDisabled}
    onPress={() => {
      tapFeedback();
      onToggle();
    }}
    style={[styles.row, isLocked && styles.lockedRow]}
  >
    <Person
      initials={initials}
      name={name}
      detail={isLocked ? 'Floor team' : assignedAlertsLabel(alertCount)}
    />
    {isPicked && <Check size={ROW_ICON_SIZE} color={TEXT_PRIMARY} />}
  </Pressable>
);
