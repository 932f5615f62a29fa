import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {ChevronRight, type LucideIcon} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet, Text} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import type {UserStackParams} from '../../routes';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {CardRow} from '../../ui/rows/CardSection';
import {FONT_FAMILY, FONT_SIZE_BODY, SECONDARY_TEXT_COLOR} from '../../ui/typography';

type MenuRoute =
  | 'AccessibilitySettings'
  | 'OfflineMapManagement'
  | 'EmergencyConsent'
  | 'AlertHistory'
  | 'ChangeName'
  | 'ChangePassword';

export type MenuLink = {name: string; Icon: LucideIcon; route: MenuRoute};

/** A row that opens another screen of the app. */
export function MenuLinkRow({name, Icon, route}: MenuLink) {
  const navigation = useNavigation<NavigationProp<Pick<UserStackParams, MenuRoute>>>();
  const handlePress = () => {
    tapFeedback();
    navigation.navigate(route);
  };
  return <MenuRow name={name} Icon={Icon} leadsAway onPress={handlePress} />;
}

type MenuRowProps = {
  name: string;
  Icon: LucideIcon;
  leadsAway?: boolean;
  onPress: () => void;
  /** What the row says at its end. */
  children?: ReactNode;
};

export function MenuRow({name, Icon, leadsAway = false, onPress, children}: MenuRowProps) {
  return (
    <CardRow onPress={onPress}>
      <Icon size={20} color={TEXT_PRIMARY} />
      <Text style={styles.name}>{name}</Text>
      {children}
      {leadsAway && <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />}
    </CardRow>
  );
}

const styles = StyleSheet.create({
  name: {flex: 1, fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
});
