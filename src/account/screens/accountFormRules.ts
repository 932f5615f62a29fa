import type {fetchPasswordStatus} from '../accountApi';
import {newPasswordProblem} from '../accountRules';
import {CODE_LENGTH} from '../sign-in/codeEntry';

export const MAX_DISPLAY_NAME_LENGTH = 80;

export const NAME_EMPTY_TEXT = 'Enter your name';
export const NAME_FAILED_TEXT = "Couldn't save your name. Try again.";
export const NAME_UPDATED_TEXT = 'Name updated';
export const CHANGE_PASSWORD_TITLE = 'Change Password';
export const SET_PASSWORD_TITLE = 'Set a password';
export const PASSWORD_CHANGED_TEXT = 'Password changed. Other devices were signed out.';
export const PASSWORD_CHECK_FAILED_TEXT = "Couldn't check your account. Try again.";
export const CODE_SENT_TEXT = 'Code sent to your email';

/** Null while it loads. */
export type PasswordStatus = Awaited<ReturnType<typeof fetchPasswordStatus>> | null;

export type PasswordStep = 'code' | 'new-password';

export const nameProblem = (name: string) => (name.trim() === '' ? NAME_EMPTY_TEXT : null);

export const canSaveName = (name: string, currentName: string, isSaving: boolean) =>
  !isSaving && nameProblem(name) === null && name.trim() !== currentName.trim();

export const changePasswordTitle = (status: PasswordStatus) =>
  status === 'google-only' ? SET_PASSWORD_TITLE : CHANGE_PASSWORD_TITLE;

/** A code that passed the backend's check opens the second step. */
export const passwordStep = (checkedCode: string | null): PasswordStep =>
  checkedCode === null ? 'code' : 'new-password';

export const canCheckCode = (joinedCode: string, isCheckingCode: boolean) =>
  !isCheckingCode && joinedCode.length === CODE_LENGTH;

export const canSavePassword = (password: string, confirmation: string, isSaving: boolean) =>
  !isSaving && newPasswordProblem(password, confirmation) === null;
