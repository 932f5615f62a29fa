import {Reroute} from '../../../ui/illustrations/Reroute';
import {ConfirmSheet} from '../../../ui/sheets/ConfirmSheet';
import {ACCENT_COLOR, CONFIRM_ILLUSTRATION_HEIGHT} from '../../../ui/sheets/confirmSheetStyles';
import {
  LIVE_CONSENT_ALLOW_TEXT,
  LIVE_CONSENT_DECLINE_TEXT,
  LIVE_CONSENT_DETAIL,
  LIVE_CONSENT_TITLE,
} from './liveConsent';

type Props = {visible: boolean; onAllow: () => void; onNotNow: () => void};

/** Asks once whether live position may start by itself. */
export const LiveConsentSheet = ({visible, onAllow, onNotNow}: Props) => (
  <ConfirmSheet
    visible={visible}
    illustration={<Reroute height={CONFIRM_ILLUSTRATION_HEIGHT} accentColor={ACCENT_COLOR} />}
    title={LIVE_CONSENT_TITLE}
    detail={LIVE_CONSENT_DETAIL}
    confirmText={LIVE_CONSENT_ALLOW_TEXT}
    cancelText={LIVE_CONSENT_DECLINE_TEXT}
    onConfirm={onAllow}
    onCancel={onNotNow}
  />
);
