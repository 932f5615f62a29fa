import {useEmergencyState} from '../../emergency/alerts/emergencyStorage';
import {isInEmergencyMode} from '../../emergency/emergencyRoute';
import {useIsAlertScreenOpen} from '../../emergency/hold/alertScreens';
import {InviteModal} from '../../staff/console/my-invite/InviteModal';

/** An invite to the staff, above the student app; it waits until no emergency is in the way. */
export function StaffInvite() {
  const isAlerting = useIsAlertScreenOpen();
  const isInEmergency = useEmergencyState(isInEmergencyMode);
  return <InviteModal isHeldBack={isAlerting || isInEmergency} />;
}
