import {useEffect} from 'react';
import {reportSafe} from '../../emergency/checkIns';
import {endEmergency} from '../../emergency/emergencyRoute';
import {useIsAskedWhetherSafe} from '../../emergency/safetyAskers';
import {SafetySheet} from '../../emergency/screens/SafetySheet';
import {useSafetyQuestion} from '../../emergency/useSafetyQuestion';

/** "Are you safe?", above whatever the student looks at, whenever responders ask. */
export function RespondersQuestion() {
  const {isAsked, close} = useSafetyQuestion();
  const isAskedElsewhere = useIsAskedWhetherSafe();
  useEffect(() => {
    if (isAsked && isAskedElsewhere) close();
  }, [isAsked, isAskedElsewhere, close]);

  const handleSafe = () => {
    reportSafe();
    endEmergency();
    close();
  };
  return (
    <SafetySheet
      visible={isAsked && !isAskedElsewhere}
      onSafe={handleSafe}
      onToldResponders={close}
      onDismiss={close}
    />
  );
}
