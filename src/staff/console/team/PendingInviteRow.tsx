import {Mail} from 'lucide-react-native';
import {ActivityIndicator} from 'react-native';
import {TEXT_PRIMARY} from '../../../ui/colorTokens';
import {PersonRow} from './PersonRow';
import {type PendingInvite, pendingInviteDetail} from './teamInvitesApi';

type Props = {
  invite: PendingInvite;
  /** Milliseconds. */
  now: number;
  isRevoking: boolean;
  onPress: () => void;
};

export const PendingInviteRow = ({invite, now, isRevoking, onPress}: Props) => (
  <PersonRow
    avatar={<Mail size={18} color={TEXT_PRIMARY} />}
    name={invite.email}
    detail={pendingInviteDetail(invite, now)}
    end={isRevoking && <ActivityIndicator size="small" color={TEXT_PRIMARY} />}
    isDisabled={isRevoking}
    onPress={onPress}
  />
);
