import {LayoutDashboard, Lock, LogOut, Pen} from 'lucide-react-native';
import {useState} from 'react';
import {ConfirmModal} from '../../ui/ConfirmModal';
import {useAuth} from '../AuthProvider';
import {tapFeedback} from '../preferences';
import {CardSection} from './CardSection';
import {type MenuLink, MenuLinkRow, MenuRow} from './MenuRow';

const ACCOUNT_LINKS: MenuLink[] = [
  {name: 'Change Name', Icon: Pen, route: 'ChangeName'},
  {name: 'Change Password', Icon: Lock, route: 'ChangePassword'},
];

export function AccountSettings() {
  const {role, switchView, logout} = useAuth();
  const [isAsking, setIsAsking] = useState(false);
  const [isLoggingOut, setIsLoggingOut] = useState(false);

  const handleBackToConsole = () => {
    tapFeedback();
    switchView(false);
  };
  const handleLogOut = () => {
    setIsAsking(true);
    tapFeedback();
  };
  // The dialog stays busy until it goes away with the whole student app.
  const handleConfirm = () => {
    setIsLoggingOut(true);
    logout();
  };

  return (
    <CardSection title="Account Settings">
      {ACCOUNT_LINKS.map(link => (
        <MenuLinkRow key={link.route} {...link} />
      ))}
      {role === 'admin' && (
        <MenuRow
          name="Back to Admin Console"
          Icon={LayoutDashboard}
          onPress={handleBackToConsole}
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
