import {useState} from 'react';
import {ScrollView, StyleSheet, Text, TextInput, View} from 'react-native';
import {FormError, FormPill, formStyles} from '../../../account/screens/AccountFormParts';
import {BRAND_YELLOW, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {Confirmed} from '../../../ui/illustrations/Confirmed';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {FONT_FAMILY, FONT_SIZE_HEADLINE, SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import {RoleChoice} from './RoleChoice';
import {
  canSendInvite,
  DEFAULT_INVITE_ROLE,
  EMAIL_PLACEHOLDER,
  INVITE_ROLES,
  type InviteRole,
  inviteSentTitle,
  type SendInviteResult,
  sendInviteErrorText,
} from './teamInvitesApi';

const ILLUSTRATION_HEIGHT = 130;

type FormProps = {
  isSending: boolean;
  onSend: (email: string, role: InviteRole) => Promise<SendInviteResult>;
};

type Props = FormProps & {visible: boolean; onClose: () => void};

/** Invites somebody to the team by their address. Every opening starts with an empty form. */
export function InviteSheet({visible, isSending, onSend, onClose}: Props) {
  const handleClose = () => {
    if (!isSending) onClose();
  };
  return (
    <SheetModal visible={visible} isClosedByTap onBack={handleClose} label="Invite someone">
      <BottomSheet>
        <SheetCloseButton onPress={handleClose} />
        <InviteForm isSending={isSending} onSend={onSend} onDone={handleClose} />
      </BottomSheet>
    </SheetModal>
  );
}

function InviteForm({isSending, onSend, onDone}: FormProps & {onDone: () => void}) {
  const [email, setEmail] = useState('');
  const [role, setRole] = useState(DEFAULT_INVITE_ROLE);
  const [errorText, setErrorText] = useState('');
  const [isSent, setIsSent] = useState(false);

  const handleSend = async () => {
    setErrorText('');
    const result = await onSend(email, role);
    setIsSent(result === 'sent');
    setErrorText(sendInviteErrorText(result));
  };

  if (isSent) {
    return (
      <>
        <View style={styles.illustration}>
          <Confirmed height={ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
        </View>
        <Text accessibilityRole="header" style={styles.sentTitle}>
          {inviteSentTitle(email)}
        </Text>
        <FormPill label="Done" onPress={onDone} />
      </>
    );
  }
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        Invite someone
      </Text>
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <TextInput
          value={email}
          onChangeText={text => {
            setEmail(text);
            setErrorText('');
          }}
          placeholder={EMAIL_PLACEHOLDER}
          placeholderTextColor={SECONDARY_TEXT_COLOR}
          accessibilityLabel="Email"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          editable={!isSending}
          style={formStyles.field}
        />
        <RoleChoice
          roles={INVITE_ROLES}
          selectedRole={role}
          isDisabled={isSending}
          onChoose={setRole}
        />
      </ScrollView>
      <FormError text={errorText} />
      <FormPill
        label="Send invite"
        isDisabled={!canSendInvite(email, isSending)}
        isBusy={isSending}
        onPress={handleSend}
      />
    </>
  );
}

const title = {
  fontFamily: FONT_FAMILY,
  fontSize: FONT_SIZE_HEADLINE,
  fontWeight: '700',
  color: TEXT_PRIMARY,
} as const;

const styles = StyleSheet.create({
  title,
  sentTitle: {...title, textAlign: 'center'},
  illustration: {alignItems: 'center', paddingTop: 8},
  scroller: {flexGrow: 0, flexShrink: 1},
  content: {gap: 14},
});
