import {View} from 'react-native';
import type {AlertTeamMember} from '../data/alertData';
import {memberProgressDetail} from '../rules/teamTexts';
import {Person, ResponderSheet} from './ResponderSheet';
import {styles} from './responderSheetStyles';

type Props = {visible: boolean; team: readonly AlertTeamMember[]; onClose: () => void};

/** Who was sent to an alert, and how far they are. */
export const AlertTeamSheet = ({visible, team, onClose}: Props) => (
  <ResponderSheet visible={visible} title="Responders" onClose={onClose}>
    {team.map(member => (
      <View key={member.id} accessible style={styles.row}>
        <Person
          initials={member.initials}
          name={member.name}
          detail={memberProgressDetail(member)}
        />
      </View>
    ))}
  </ResponderSheet>
);
