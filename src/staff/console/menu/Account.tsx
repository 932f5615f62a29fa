import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {Bell, CalendarClock, Download, Users} from 'lucide-react-native';
import {StyleSheet, Text} from 'react-native';
import Animated from 'react-native-reanimated';
import {useAuth} from '../../../account/AuthProvider';
import {signedInProfile} from '../../../account/roleLabels';
import {AccountSettings} from '../../../account/screens/AccountSettings';
import {MenuPage} from '../../../account/screens/MenuPage';
import {MenuRow} from '../../../account/screens/MenuRow';
import {tapFeedback} from '../../../base/preferences';
import {systemSettings} from '../../../platform/system/systemSettings';
import type {AdminStackParams} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {RowGroup} from '../../../ui/rows/CardSection';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import {OptionRow} from '../../kit/OptionRow';
import {StackedInitials} from '../../kit/StackedInitials';
import {autoCloseRowLabel} from '../auto-close/autoCloseApi';
import {useAutoCloseSetting} from '../auto-close/useAutoCloseSetting';
import {draftChipLabel, waitingDraftCount} from '../floor-plans/floorPlans';
import {useFloorPlans} from '../floor-plans/useFloorPlans';
import {notificationsChipLabel} from '../push/pushAlertTarget';
import {useNotificationsAllowed} from '../push/usePushNotifications';
import {useTeamList} from '../team/useTeamList';

/** The console's menu: who is signed in, what their role manages, and their own settings. */
export function Account() {
  const {accountRole, username} = useAuth();
  const isAllowed = useNotificationsAllowed();
  const isSuperAdmin = accountRole === 'super_admin';
  const isMapsAdmin = isSuperAdmin || accountRole === 'admin';
  return (
    <MenuPage profileDetail={signedInProfile(username, accountRole).roleLabel}>
      {isMapsAdmin && (
        <Animated.View entering={enterAnimation(1)}>
          <RowGroup>
            {isSuperAdmin && <TeamRow />}
            <ManageMapsRow />
            {isSuperAdmin && <AutoCloseRow />}
          </RowGroup>
        </Animated.View>
      )}
      <Animated.View entering={enterAnimation(2)}>
        <AccountSettings>
          <OptionRow
            icon={Bell}
            label="Alert Notifications"
            chipLabel={notificationsChipLabel(isAllowed)}
            chipTone="white"
            onPress={systemSettings.openAppSettings}
          />
        </AccountSettings>
      </Animated.View>
    </MenuPage>
  );
}

// Each row loads what it shows, so an account without the row never asks the backend for it.

function TeamRow() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const {users} = useTeamList();
  const handlePress = () => {
    tapFeedback();
    navigation.navigate('Team');
  };
  return (
    <MenuRow name="Team" Icon={Users} leadsAway onPress={handlePress}>
      <StackedInitials initialsList={(users ?? []).map(({initials}) => initials)} />
      {users && <Text style={styles.count}>{users.length}</Text>}
    </MenuRow>
  );
}

function ManageMapsRow() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const {summaries} = useFloorPlans();
  return (
    <OptionRow
      icon={Download}
      label="Manage Maps"
      chipLabel={draftChipLabel(waitingDraftCount(summaries))}
      onPress={() => navigation.navigate('ManageMaps')}
    />
  );
}

function AutoCloseRow() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const {isOn} = useAutoCloseSetting();
  return (
    <OptionRow
      icon={CalendarClock}
      label="Auto-close alerts"
      chipLabel={autoCloseRowLabel(isOn)}
      chipTone="white"
      onPress={() => navigation.navigate('AutoClose')}
    />
  );
}

const styles = StyleSheet.create({
  count: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: SECONDARY_TEXT_COLOR},
});
