import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {EmergencyHold} from '../../emergency/hold/EmergencyHold';
import type {UserStackParams} from '../../routes';

export const EmergencyScreen = ({
  navigation,
}: NativeStackScreenProps<UserStackParams, 'Emergency'>) => (
  <EmergencyHold
    onTrigger={() => navigation.replace('EmergencyUrgency')}
    onClose={navigation.goBack}
  />
);
