import {useEffect, useState} from 'react';
import {type HelpOutcome, reportStillNeedsHelp} from '../alerts/checkIns';
import type {Urgency} from '../alerts/urgencies';
import {useAnnounceAlertScreen} from '../hold/alertScreens';
import {useAnswersWhetherSafe, useIsAnsweringWhetherSafe} from '../safetyAskers';

type Step = 'question' | 'urgency' | 'told' | 'saved' | 'saved-while-open';

/**
 * How far somebody has come with "Are you safe?". Whoever still needs help has to read what becomes of
 * that, so from then on the sheet stays open until they close it, whether the question still stands or
 * not.
 */
export function useSafetyAnswer(isAsked: boolean, onSafe: () => void, onDone: () => void) {
  const [isAnswering, setIsAnswering] = useState(false);
  const [step, setStep] = useState<Step>('question');
  const [outcome, setOutcome] = useState<HelpOutcome | null>(null);
  const [isSending, setIsSending] = useState(false);
  useAnswersWhetherSafe(isAnswering);
  useAnnounceAlertScreen(isAnswering);
  const isAnsweringAnywhere = useIsAnsweringWhetherSafe();
  const isOpen = isAnswering || (isAsked && !isAnsweringAnywhere);

  useEffect(() => {
    if (!isOpen) return;
    setStep('question');
    setOutcome(null);
  }, [isOpen]);

  const saySafe = () => {
    setIsAnswering(false);
    onSafe();
  };

  const needHelp = () => {
    setIsAnswering(true);
    setStep('urgency');
  };

  const report = async (urgency: Urgency) => {
    setIsSending(true);
    setOutcome(null);
    const result = await reportStillNeedsHelp(urgency);
    setIsSending(false);
    setOutcome(result);
    if (result === 'failed' || result === 'refused') return;
    // The sheet may have been closed meanwhile, and ask anew.
    setStep(current => (current === 'urgency' ? result : current));
  };

  const close = () => {
    setIsAnswering(false);
    onDone();
  };

  return {isOpen, step, outcome, isSending, saySafe, needHelp, report, close};
}
