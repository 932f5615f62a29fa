import {View} from 'react-native';
import type {Responder} from '../data/alertData';
import {Person, ResponderSheet} from './ResponderSheet';
import {styles} from './responderSheetStyles';

type Props = {visible: boolean; title: string; team: readonly Responder[]; onClose: () => void};

/** Who is on a floor's standing team. */
export const FloorTeamSheet = ({visible, title, team, onClose}: Props) => (
  <ResponderSheet visible={visible} title={title} onClose={onClose}>
    {team.map(({id, initials, name}) => (
      <View key={id} accessible style={styles.row}>
        <Person initials={initials} name={name} />
      </View>
    ))}
  </ResponderSheet>
);
