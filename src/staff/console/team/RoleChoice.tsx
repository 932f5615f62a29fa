import {Check, Info} from 'lucide-react-native';
import {useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {ROLE_INFO_TEXT, ROLE_INFO_TITLE, roleLabel} from '../../../account/roleLabels';
import type {AccountRole} from '../../../account/roles';
import {tapFeedback} from '../../../base/preferences';
import {TEXT_PRIMARY} from '../../../ui/colorTokens';
import {CardRow, RowGroup} from '../../../ui/rows/CardSection';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

const ROW_ICON_SIZE = 18;
const INFO_ICON_SIZE = 16;
const INFO_HIT_SLOP = 12;

type Props<Role extends AccountRole> = {
  roles: readonly Role[];
  selectedRole: string;
  isDisabled: boolean;
  onChoose: (role: Role) => void;
};

/** One role of several, and what each of them may do. */
export function RoleChoice<Role extends AccountRole>({
  roles,
  selectedRole,
  isDisabled,
  onChoose,
}: Props<Role>) {
  const [isInfoShown, setIsInfoShown] = useState(false);
  const closeInfo = () => setIsInfoShown(false);
  return (
    <View style={styles.section}>
      <View style={styles.headline}>
        <Text accessibilityRole="header" style={styles.heading}>
          Role
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="About roles"
          hitSlop={INFO_HIT_SLOP}
          onPress={() => {
            tapFeedback();
            setIsInfoShown(true);
          }}
        >
          <Info size={INFO_ICON_SIZE} color={SECONDARY_TEXT_COLOR} />
        </Pressable>
      </View>
      <View accessibilityRole="radiogroup">
        <RowGroup>
          {roles.map(role => (
            <CardRow
              key={role}
              accessibilityRole="radio"
              aria-checked={role === selectedRole}
              disabled={isDisabled}
              onPress={() => {
                tapFeedback();
                onChoose(role);
              }}
            >
              <Text style={styles.role}>{roleLabel(role)}</Text>
              {role === selectedRole && <Check size={ROW_ICON_SIZE} color={TEXT_PRIMARY} />}
            </CardRow>
          ))}
        </RowGroup>
      </View>
      <ConfirmModal
        visible={isInfoShown}
        title={ROLE_INFO_TITLE}
        message={ROLE_INFO_TEXT}
        confirmText="Got it"
        showCancel={false}
        onConfirm={closeInfo}
        onCancel={closeInfo}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: 8},
  headline: {flexDirection: 'row', alignItems: 'center', gap: 8},
  heading: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
  role: {flex: 1, fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
});
