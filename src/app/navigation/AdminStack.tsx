import {SignedInScreen} from './SignedInScreen';

export const AdminStack = () => <SignedInScreen title="Staff console" />;
