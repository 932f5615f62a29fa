import Animated from 'react-native-reanimated';
import {enterAnimation} from '../../ui/enterAnimation';
import {AccountSettings} from './AccountSettings';
import {MenuPage} from './MenuPage';

/** The staff console's menu. */
export const StaffAccountPage = () => (
  <MenuPage>
    <Animated.View entering={enterAnimation(0)}>
      <AccountSettings />
    </Animated.View>
  </MenuPage>
);
