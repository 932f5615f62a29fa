import {lazy, Suspense} from 'react';
import {keepTrying} from '../../base/keepTrying';
import {LoadingCover} from '../../ui/LoadingCover';

const AdminStack = lazy(async () => ({
  default: (await keepTrying(() => import('./AdminStack'))).AdminStack,
}));

/** The staff console. Students, who are most of the users, don't load its code. */
export const StaffConsole = () => (
  <Suspense fallback={<LoadingCover isShown />}>
    <AdminStack />
  </Suspense>
);
