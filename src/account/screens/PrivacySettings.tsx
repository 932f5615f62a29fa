import {Accessibility, BellDot, History, Map as MapIcon, OctagonAlert} from 'lucide-react-native';
import {tapFeedback} from '../../base/preferences';
import {systemSettings} from '../../platform/system/systemSettings';
import {CardSection} from '../../ui/rows/CardSection';
import {type MenuLink, MenuLinkRow, MenuRow} from './MenuRow';

const PRIVACY_LINKS: MenuLink[] = [
  {name: 'Accessibility Settings', Icon: Accessibility, route: 'AccessibilitySettings'},
  {name: 'Offline Map Management', Icon: MapIcon, route: 'OfflineMapManagement'},
  {name: 'Emergency Alert Consent', Icon: OctagonAlert, route: 'EmergencyConsent'},
  {name: 'Alert History', Icon: History, route: 'AlertHistory'},
];

export function PrivacySettings() {
  // The phone itself decides whether the app may notify.
  const handleNotifications = () => {
    tapFeedback();
    systemSettings.openNotificationSettings();
  };
  return (
    <CardSection title="Privacy Settings">
      {PRIVACY_LINKS.map(link => (
        <MenuLinkRow key={link.route} {...link} />
      ))}
      <MenuRow name="Notification Toggle" Icon={BellDot} leadsAway onPress={handleNotifications} />
    </CardSection>
  );
}
