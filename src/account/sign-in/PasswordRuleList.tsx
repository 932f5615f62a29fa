import {Check, Circle, X} from 'lucide-react-native';
import {StyleSheet, Text, View} from 'react-native';
import {FIRE_EXIT_BADGE_COLOR} from '../../ui/colorTokens';
import {EMERGENCY_COLOR} from '../../ui/emergencyColors';
import {FONT_FAMILY, FONT_SIZE_SECONDARY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import {type PasswordRule, passwordRules} from './passwordRules';

const RULE_ICON_SIZE = 14;
const RULE_ICON_STROKE = 2.5;

const RULE_LOOKS = {
  met: {Icon: Check, color: FIRE_EXIT_BADGE_COLOR, spoken: 'done'},
  unmet: {Icon: X, color: EMERGENCY_COLOR, spoken: 'missing'},
  waiting: {Icon: Circle, color: SECONDARY_TEXT_COLOR, spoken: 'required'},
};

type PasswordRuleListProps = {password: string; confirmPassword: string};

export function PasswordRuleList({password, confirmPassword}: PasswordRuleListProps) {
  return (
    <View style={styles.list}>
      {passwordRules(password, confirmPassword).map(rule => (
        <RuleRow key={rule.label} {...rule} />
      ))}
    </View>
  );
}

function RuleRow({label, state}: PasswordRule) {
  const {Icon, color, spoken} = RULE_LOOKS[state];
  return (
    <View accessible accessibilityLabel={`${label}: ${spoken}`} style={styles.row}>
      <Icon size={RULE_ICON_SIZE} strokeWidth={RULE_ICON_STROKE} color={color} />
      <Text style={[styles.label, {color}]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: {gap: 4},
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  label: {flexShrink: 1, fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY},
});
