export type SignUpStep = 'name' | 'account';

const SIGN_UP_STEPS: SignUpStep[] = ['name', 'account'];

export const canGoToAccountStep = (firstName: string, lastName: string) =>
  firstName.trim() !== '' && lastName.trim() !== '';

export const signUpStepText = (step: SignUpStep) =>
  `${SIGN_UP_STEPS.indexOf(step) + 1} of ${SIGN_UP_STEPS.length}`;

/** How far the row of pages is shifted, so that the step's page shows. */
export const pagerOffset = (step: SignUpStep, width: number) => (step === 'name' ? 0 : -width);

/** Null: going back leaves the screen. */
export const stepAfterBack = (step: SignUpStep): SignUpStep | null =>
  step === 'account' ? 'name' : null;
