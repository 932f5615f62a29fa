import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext, useEffect} from 'react';
import {reportSafe} from '../../emergency/alerts/checkIns';
import {endEmergency} from '../../emergency/emergencyRoute';
import {SafetySheet} from '../../emergency/mode/SafetySheet';
import {useIsAskedWhetherSafe} from '../../emergency/safetyAskers';
import {useSafetyQuestion} from '../../emergency/useSafetyQuestion';

/** "Are you safe?", above whatever the student looks at, whenever responders ask. */
export function RespondersQuestion() {
  const {isAsked, close} = useSafetyQuestion();
  const isAskedElsewhere = useIsAskedWhetherSafe();
  const navigation = useContext(NavigationContainerRefContext);
  useEffect(() => {
    if (isAsked && isAskedElsewhere) close();
  }, [isAsked, isAskedElsewhere, close]);

  const handleSafe = () => {
    reportSafe();
    endEmergency();
    close();
    // What stays of that screen without an emergency would call for alerting responders.
    if (navigation?.getCurrentRoute()?.name === 'EmergencyMode') navigation.goBack();
  };
  return <SafetySheet isAsked={isAsked && !isAskedElsewhere} onSafe={handleSafe} onDone={close} />;
}
