import {useState} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {ROLE_ORDER} from '../../../account/roleLabels';
import type {AccountRole} from '../../../account/roles';
import {FormError, FormPill} from '../../../account/screens/AccountFormParts';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_HEADLINE,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';
import {RoleChoice} from './RoleChoice';
import {roleConfirmButton, roleConfirmTitle, type TeamUser} from './teamApi';

type FormProps = {
  user: TeamUser;
  isSaving: boolean;
  errorText: string;
  /** Resolves to whether the role was saved. */
  onSave: (role: AccountRole) => Promise<boolean>;
  onClose: () => void;
};

/** Null: the sheet is closed. */
type Props = Omit<FormProps, 'user'> & {user: TeamUser | null};

/** Gives somebody another role. */
export function RoleSheet({user, isSaving, onClose, ...form}: Props) {
  const handleClose = () => {
    if (!isSaving) onClose();
  };
  return (
    <SheetModal visible={user !== null} isClosedByTap onBack={handleClose} label="Role">
      {user && (
        <BottomSheet>
          <SheetCloseButton onPress={handleClose} />
          <RoleForm user={user} isSaving={isSaving} onClose={onClose} {...form} />
        </BottomSheet>
      )}
    </SheetModal>
  );
}

function RoleForm({user, isSaving, errorText, onSave, onClose}: FormProps) {
  const [chosenRole, setChosenRole] = useState<AccountRole | null>(null);
  const [isConfirming, setIsConfirming] = useState(false);

  const handleConfirm = async () => {
    setIsConfirming(false);
    if (chosenRole && (await onSave(chosenRole))) onClose();
  };

  return (
    <>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <View style={styles.person}>
          <View aria-hidden style={styles.avatar}>
            <Text maxFontSizeMultiplier={1.5} style={styles.initials}>
              {user.initials}
            </Text>
          </View>
          <Text style={styles.name}>{user.name}</Text>
          <Text style={styles.email}>{user.email}</Text>
        </View>
        <RoleChoice
          roles={ROLE_ORDER}
          selectedRole={chosenRole ?? user.role}
          isDisabled={isSaving}
          onChoose={setChosenRole}
        />
      </ScrollView>
      <FormError text={errorText} />
      <FormPill
        label="Save"
        isDisabled={chosenRole === null || chosenRole === user.role}
        isBusy={isSaving}
        onPress={() => setIsConfirming(true)}
      />
      <ConfirmModal
        visible={isConfirming}
        title={chosenRole ? roleConfirmTitle(user.name, chosenRole) : ''}
        message={user.email}
        confirmText={chosenRole ? roleConfirmButton(chosenRole) : undefined}
        onConfirm={handleConfirm}
        onCancel={() => setIsConfirming(false)}
      />
    </>
  );
}

const text = {
  maxWidth: '100%',
  fontFamily: FONT_FAMILY,
  color: TEXT_PRIMARY,
  textAlign: 'center',
} as const;

const styles = StyleSheet.create({
  scroller: {flexGrow: 0, flexShrink: 1},
  content: {gap: 14},
  person: {alignItems: 'center', gap: 2},
  avatar: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    borderRadius: 26,
    backgroundColor: BRAND_YELLOW,
  },
  initials: {...text, fontSize: FONT_SIZE_HEADLINE, fontWeight: '700'},
  name: {...text, fontSize: FONT_SIZE_BODY, fontWeight: '700'},
  email: {...text, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
