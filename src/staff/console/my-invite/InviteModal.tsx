import type {ReactElement, ReactNode} from 'react';
import {useState} from 'react';
import {ActivityIndicator, ScrollView, Text, View} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';
import {useAuth} from '../../../account/AuthProvider';
import {FormError, FormPill} from '../../../account/screens/AccountFormParts';
import {CodeBoxes} from '../../../account/sign-in/CodeBoxes';
import {minutesAndSeconds} from '../../../base/dates';
import {AboveKeyboard} from '../../../ui/AboveKeyboard';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY} from '../../../ui/colorTokens';
import {AssigningRespondents} from '../../../ui/illustrations/AssigningRespondents';
import {Confirmed} from '../../../ui/illustrations/Confirmed';
import {ServerDown} from '../../../ui/illustrations/ServerDown';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {Modal} from '../../../ui/sheets/Modal';
import {styles} from './inviteModalStyles';
import {
  acceptedTitle,
  CANCELLED_TEXT,
  canAccept,
  ENDED_TEXT,
  type Invite,
  inviteHeadline,
} from './myInviteApi';
import {useMyInvite} from './useMyInvite';

const PICTURE = {height: 150, accentColor: BRAND_YELLOW};

type MyInvite = ReturnType<typeof useMyInvite>;

/** A staff role, offered over whatever the student app shows; never over an emergency. */
export function InviteModal({isHeldBack}: {isHeldBack: boolean}) {
  const my = useMyInvite();
  const {invite, stage} = my;

  return (
    <Modal
      visible={invite !== null && !isHeldBack}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => {
        if (my.canLeave) my.close();
      }}
      aria-label="Invite"
    >
      <SafeAreaView style={styles.page}>
        <AboveKeyboard>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            {invite && stage === 'code' && <CodeStage my={my} invite={invite} />}
            {stage === 'accepted' && <AcceptedStage my={my} />}
            {(stage === 'cancelled' || stage === 'ended') && (
              <>
                <Headline
                  picture={<ServerDown {...PICTURE} />}
                  title={stage === 'cancelled' ? CANCELLED_TEXT : ENDED_TEXT}
                />
                <FormPill label="Close" color={SURFACE} onPress={my.close} />
              </>
            )}
          </ScrollView>
        </AboveKeyboard>
      </SafeAreaView>
    </Modal>
  );
}

function CodeStage({my, invite}: {my: MyInvite; invite: Invite}) {
  const {email} = useAuth();
  const [isDeclining, setIsDeclining] = useState(false);
  const {code, errorText, running} = my;
  return (
    <>
      <Headline picture={<AssigningRespondents {...PICTURE} />} title={inviteHeadline(invite)}>
        {email !== null && <Text style={styles.note}>Code sent to {email}</Text>}
      </Headline>
      <CodeBoxes
        code={code}
        isDisabled={running === 'accept' || running === 'decline'}
        onChange={my.setCode}
      />
      <FormError text={errorText} />
      <View style={styles.buttons}>
        <FormPill
          label="Accept"
          isDisabled={!canAccept(code, running !== null)}
          isBusy={running === 'accept'}
          onPress={my.accept}
        />
        <FormPill
          label="Decline"
          color={SURFACE}
          isDisabled={running !== null}
          isBusy={running === 'decline'}
          onPress={() => setIsDeclining(true)}
        />
      </View>
      <ResendLine my={my} />
      <ConfirmModal
        visible={isDeclining}
        title="Decline the invite?"
        message="You'll need a new invite to join later."
        confirmText="Decline"
        onConfirm={() => {
          setIsDeclining(false);
          my.decline();
        }}
        onCancel={() => setIsDeclining(false)}
      />
    </>
  );
}

function ResendLine({my: {running, resendSecondsLeft, resend}}: {my: MyInvite}) {
  if (running === 'resend') return <ActivityIndicator size="small" color={TEXT_PRIMARY} />;
  if (resendSecondsLeft > 0) {
    return <Text style={styles.note}>Resend in {minutesAndSeconds(resendSecondsLeft)}</Text>;
  }
  if (running !== null) return null;
  return (
    <Text accessibilityRole="button" onPress={resend} style={styles.resend}>
      Resend code
    </Text>
  );
}

const AcceptedStage = ({my: {acceptedRole, errorText, running, openConsole}}: {my: MyInvite}) => (
  <>
    <Headline
      picture={<Confirmed {...PICTURE} />}
      title={acceptedRole ? acceptedTitle(acceptedRole) : ''}
    />
    <FormError text={errorText} />
    <FormPill label="Open the console" isBusy={running === 'open-console'} onPress={openConsole} />
  </>
);

type HeadlineProps = {picture: ReactElement; title: string; children?: ReactNode};

const Headline = ({picture, title, children}: HeadlineProps) => (
  <>
    <View style={styles.picture}>{picture}</View>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {children}
  </>
);
