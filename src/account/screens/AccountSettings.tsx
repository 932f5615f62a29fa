import {GraduationCap, LayoutDashboard, Lock, LogOut, Pen} from 'lucide-react-native';
import {type ReactNode, useState} from 'react';
import {tapFeedback} from '../../base/preferences';
import {CardSection} from '../../ui/rows/CardSection';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {useAuth} from '../AuthProvider';
import {type MenuLink, MenuLinkRow, MenuRow} from './MenuRow';

const ACCOUNT_LINKS: MenuLink[] = [
  {name: 'Change Name', Icon: Pen, route: 'ChangeName'},
  {name: 'Change Password', Icon: Lock, route: 'ChangePassword'},
];

/** The account's own rows, the same in both apps but for `children` and the way to the other one. */
export function AccountSettings({children}: {children?: ReactNode}) {
  const {role, viewAsStudent, switchView, logout} = useAuth();
  const [isAsking, setIsAsking] = useState(false);
  const [isLoggingOut, setIsLoggingOut] = useState(false);

  const handleSwitchView = () => {
    tapFeedback();
    switchView(!viewAsStudent);
  };
  const handleLogOut = () => {
    setIsAsking(true);
    tapFeedback();
  };
  // The dialog stays busy until it goes away with the whole app.
  const handleConfirm = () => {
    setIsLoggingOut(true);
    logout();
  };

  return (
    <CardSection title="Account Settings">
      {ACCOUNT_LINKS.map(link => (
        <MenuLinkRow key={link.route} {...link} />
      ))}
      {children}
      {role === 'admin' && (
        <MenuRow
          name={viewAsStudent ? 'Back to Admin Console' : 'View as Student'}
          Icon={viewAsStudent ? LayoutDashboard : GraduationCap}
          onPress={handleSwitchView}
        />
      )}
      <MenuRow name="Log Out" Icon={LogOut} onPress={handleLogOut} />
      <ConfirmModal
        visible={isAsking}
        title="Log out?"
        message="You will need to sign in again."
        confirmText="Log out"
        loading={isLoggingOut}
        onConfirm={handleConfirm}
        onCancel={() => setIsAsking(false)}
      />
    </CardSection>
  );
}
