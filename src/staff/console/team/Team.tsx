import {useNavigation} from '@react-navigation/native';
import {History, Plus} from 'lucide-react-native';
import {useLayoutEffect, useState} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useAuth} from '../../../account/AuthProvider';
import {toast} from '../../../platform/system/toast';
import {AboveKeyboard} from '../../../ui/AboveKeyboard';
import {BRAND_YELLOW, RED, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {ErrorText} from '../../../ui/ErrorText';
import {LoadingCover} from '../../../ui/LoadingCover';
import {PillButton} from '../../../ui/PillButton';
import {RowGroup} from '../../../ui/rows/CardSection';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {HeaderCircleButton} from '../../kit/HeaderCircleButton';
import {LoadError} from '../../kit/LoadError';
import {InviteSheet} from './InviteSheet';
import {NoMatch} from './NoMatch';
import {PendingInviteRow} from './PendingInviteRow';
import {RoleSheet} from './RoleSheet';
import {SearchBar} from './SearchBar';
import {TeamHistorySheet} from './TeamHistorySheet';
import {TeamPersonRow} from './TeamPersonRow';
import {latestUser, type TeamUser, teamSections} from './teamApi';
import {INVITE_REVOKE_FAILED_TEXT, type PendingInvite, revokeConfirmTitle} from './teamInvitesApi';
import {useTeamHistory} from './useTeamHistory';
import {useTeamInvites} from './useTeamInvites';
import {useTeamList} from './useTeamList';

/** The staff by role, and everything that a super admin does about them. */
export function Team() {
  const {bottom} = useSafeAreaInsets();
  const {accountId} = useAuth();
  const team = useTeamList();
  const invites = useTeamInvites();
  const history = useTeamHistory();
  const [openedUser, setOpenedUser] = useState<TeamUser | null>(null);
  const [isInviting, setIsInviting] = useState(false);
  useHistoryButton(history.open);

  const sections = teamSections(team.users ?? []);
  const hasFailed = team.loadError !== '';
  const hasPending = invites.invites.length > 0 || invites.loadError !== '';

  const openUser = (user: TeamUser) => {
    team.clearSaveError();
    setOpenedUser(user);
  };
  return (
    <View style={adminScreenStyles.screen}>
      <AboveKeyboard>
        <ScrollView
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            adminScreenStyles.content,
            {paddingBottom: ADD_BUTTON_CLEARANCE + bottom},
          ]}
        >
          <SearchBar
            search={team.search}
            isSearching={team.isSearching}
            onChange={team.setSearch}
          />
          {!hasFailed && team.searchedText === '' && hasPending && <Pending {...invites} />}
          {hasFailed && <LoadError text={team.loadError} onRetry={team.reload} />}
          {!hasFailed && team.searchedText !== '' && sections.length === 0 && (
            <NoMatch searchedText={team.searchedText} />
          )}
          {!hasFailed &&
            sections.map(({title, users}) => (
              <View key={title} style={styles.section}>
                <SectionHeading text={title} />
                <RowGroup>
                  {users.map(user => (
                    <TeamPersonRow
                      key={user.id}
                      user={user}
                      isYou={user.id === accountId}
                      onPress={() => openUser(user)}
                    />
                  ))}
                </RowGroup>
              </View>
            ))}
        </ScrollView>
      </AboveKeyboard>
      <PillButton
        label="Invite someone"
        onPress={() => setIsInviting(true)}
        frameStyle={[styles.addFrame, {bottom: bottom + ADD_BUTTON_GAP}]}
        style={styles.add}
      >
        <Plus size={18} color={TEXT_PRIMARY} />
        <Text style={styles.addLabel}>Add</Text>
      </PillButton>
      <LoadingCover isShown={team.isLoading} />

      <RoleSheet
        user={openedUser && latestUser(openedUser, team.users ?? [], team.searchedText !== '')}
        isSaving={team.isSaving}
        errorText={team.saveError}
        onSave={role =>
          openedUser ? team.changeRole(openedUser.id, role) : Promise.resolve(false)
        }
        onClose={() => setOpenedUser(null)}
      />
      <InviteSheet
        visible={isInviting}
        isSending={invites.isSending}
        onSend={invites.send}
        onClose={() => setIsInviting(false)}
      />
      <TeamHistorySheet
        visible={history.isOpen}
        rows={history.rows}
        isLoading={history.isLoading}
        errorText={history.errorText}
        onRetry={history.retry}
        onClose={history.close}
      />
    </View>
  );
}

function useHistoryButton(open: () => void) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => <HeaderCircleButton icon={History} label="Team history" onPress={open} />,
    });
  }, [navigation, open]);
}

/** The invites without an answer; a tap on one asks whether to revoke it. */
function Pending({invites, loadError, revokingId, revoke}: ReturnType<typeof useTeamInvites>) {
  const [asked, setAsked] = useState<PendingInvite | null>(null);

  const handleConfirm = async () => {
    setAsked(null);
    if (asked && !(await revoke(asked.id))) toast.short(INVITE_REVOKE_FAILED_TEXT);
  };
  return (
    <View style={styles.section}>
      <SectionHeading text="Pending" />
      <ErrorText text={loadError} style={styles.error} />
      {invites.length > 0 && (
        <RowGroup>
          {invites.map(invite => (
            <PendingInviteRow
              key={invite.id}
              invite={invite}
              now={Date.now()}
              isRevoking={invite.id === revokingId}
              onPress={() => setAsked(invite)}
            />
          ))}
        </RowGroup>
      )}
      <ConfirmModal
        visible={asked !== null}
        title={asked ? revokeConfirmTitle(asked.email) : ''}
        message="The code in their email stops working."
        confirmText="Revoke"
        onConfirm={handleConfirm}
        onCancel={() => setAsked(null)}
      />
    </View>
  );
}

const SectionHeading = ({text}: {text: string}) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {text}
  </Text>
);

const ADD_BUTTON_GAP = 16;
/** Lets the last row scroll clear of the button. */
const ADD_BUTTON_CLEARANCE = 84;

const styles = StyleSheet.create({
  section: {gap: 8},
  heading: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_SECONDARY,
    fontWeight: '600',
    color: SECONDARY_TEXT_COLOR,
  },
  error: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: RED},
  addFrame: {position: 'absolute', right: ADD_BUTTON_GAP},
  add: {
    flexDirection: 'row',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 24,
    backgroundColor: BRAND_YELLOW,
  },
  addLabel: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '700',
    color: TEXT_PRIMARY,
  },
});
