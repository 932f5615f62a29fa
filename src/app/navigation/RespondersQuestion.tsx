import {reportSafe} from '../../emergency/checkIns';
import {endEmergency} from '../../emergency/emergencyRoute';
import {SafetySheet} from '../../emergency/screens/SafetySheet';
import {useSafetyQuestion} from '../../emergency/useSafetyQuestion';

/** "Are you safe?", above whatever the student looks at, whenever responders ask. */
export function RespondersQuestion() {
  const {isAsked, close} = useSafetyQuestion();
  const handleSafe = () => {
    reportSafe();
    endEmergency();
    close();
  };
  return (
    <SafetySheet visible={isAsked} onSafe={handleSafe} onToldResponders={close} onDismiss={close} />
  );
}
