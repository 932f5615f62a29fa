import {SignedInScreen} from './SignedInScreen';

export const UserStack = () => <SignedInScreen title="Student app" />;
