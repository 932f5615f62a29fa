import {useStore} from 'zustand';
import {isPositionKnown} from '../../../emergency/alerts/knownPlace';
import {URGENCY_BADGES} from '../../../emergency/alerts/urgencies';
import {PillExit} from '../../../map/controls/banner/PillExit';
import {useNow} from '../../kit/useNow';
import {POSITION_ONLY_TEXT} from '../data/roomLabelFor';
import {useAdminAlertData} from '../data/useAdminAlertData';
import {type AlertRowModel, formatTimeAgo, getAlertRow} from '../rules/alertRows';
import {AlertBanner, type AlertBannerProps} from './AlertBanner';
import type {AdminMapControl} from './adminMapControl';
import {getAlertsOnFloor} from './alertPins';

/** Names the alert or the room that is open on the map. */
export function AdminMapBanner({map}: {map: AdminMapControl}) {
  const data = useAdminAlertData();
  const now = useNow();
  const selectedLevel = useStore(map.store, state => state.selectedLevel);
  const openAlertId = useStore(map.store, state => state.openAlertId);
  const roomName = useStore(map.store, state => state.rooms.selectedRoom?.name);
  const alert = getAlertsOnFloor(data, String(selectedLevel)).find(({id}) => id === openAlertId);
  const row = alert && getAlertRow(data, alert.id);
  return (
    <PillExit>
      {row ? (
        <AlertBanner {...alertContent(row, now)} />
      ) : (
        roomName !== undefined && <AlertBanner title={roomName} />
      )}
    </PillExit>
  );
}

function alertContent(
  {alert, roomLabel, accuracyLabel}: AlertRowModel,
  now: number,
): AlertBannerProps {
  const hasRoom = isPositionKnown(alert) && roomLabel !== POSITION_ONLY_TEXT;
  const {backgroundColor, textColor} = URGENCY_BADGES[alert.urgency];
  return {
    title: hasRoom ? `near ${roomLabel}` : roomLabel,
    detail: [formatTimeAgo(alert.raisedAt, now), accuracyLabel].filter(Boolean).join(', '),
    backgroundColor,
    textColor,
  };
}
