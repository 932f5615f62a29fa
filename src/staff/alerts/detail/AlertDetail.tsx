import {StackActions, useIsFocused} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useStore} from 'zustand';
import {useAuth} from '../../../account/AuthProvider';
import {knownFloorId} from '../../../emergency/alerts/knownPlace';
import type {AdminStackParams} from '../../../routes';
import {WHITE} from '../../../ui/colorTokens';
import {ConfirmModal} from '../../../ui/sheets/ConfirmModal';
import {useNow} from '../../kit/useNow';
import {useAlertDataWithHistory} from '../data/adminAlertStore';
import {alertIndex, assignedAlertCounts, knownAlertId, teamForAlert} from '../data/alertData';
import {useAlertLoading} from '../data/useAlertLoading';
import {canAssignForAlert, canCloseAlerts} from '../rules/alertPermissions';
import {getAlertRow} from '../rules/alertRows';
import {closeConfirmMessage, closeStateFor, hasAskedForHelpSince} from '../rules/closeRule';
import {AlertTeamSheet} from '../teams/AlertTeamSheet';
import {AssignResponderSheet} from '../teams/AssignResponderSheet';
import {useAlertTeamPicker} from '../teams/useTeamPickers';
import {AlertActionColumn} from './AlertActionColumn';
import {AlertDetailBody} from './AlertDetailBody';
import {createAlertActions} from './alertActions';
import {MissingAlertNote} from './MissingAlertNote';

type Props = NativeStackScreenProps<AdminStackParams, 'AlertDetail'>;

/** One alert: where somebody needs help, who goes there, and what staff can do about it. */
export function AlertDetail(props: Props) {
  const alertId = knownAlertId(useAlertDataWithHistory(), props.route.params.alertId);
  return <KnownAlert key={alertId} alertId={alertId} {...props} />;
}

function KnownAlert({navigation, route, alertId}: Props & {alertId: string}) {
  const {accountRole, accountId} = useAuth();
  const [actions] = useState(() => createAlertActions(alertId, accountId));
  const {running, errors, closing} = useStore(actions.store);
  const [isTeamShown, setIsTeamShown] = useState(false);
  const isFocused = useIsFocused();
  const now = useNow();
  const loading = useAlertLoading(now);

  const data = useAlertDataWithHistory();
  const row = getAlertRow(data, alertId);
  // A message may not know the floor.
  const floorId = row ? row.alert.floorId : route.params.floorId;
  const picker = useAlertTeamPicker(alertId, row && knownFloorId(row.alert));
  const progress = data.progress.get(alertId);
  const team = teamForAlert(data, alertId);
  const checkIn = alertIndex(data).checkIns.get(alertId);
  const canAssign = row !== null && canAssignForAlert(progress, accountRole, data.isMock);

  const closeState =
    row && progress !== 'closed' && canCloseAlerts(accountRole, data.isMock)
      ? closeStateFor(row.alert.raisedAt, checkIn, team, now)
      : null;
  const mayClose =
    closing !== null &&
    closeState?.reason != null &&
    !hasAskedForHelpSince(closing.checkIn, checkIn);

  // Nobody closes an alert for a reason that no longer holds.
  const isCloseOutdated = closing !== null && !mayClose && running !== 'close';
  useEffect(() => {
    if (isCloseOutdated) actions.cancelClose();
  }, [isCloseOutdated, actions]);

  const handleConfirmClose = async () => {
    if (!(await actions.confirmClose())) return;
    // A message may have opened another alert above this one meanwhile.
    const target = navigation.getState().key;
    navigation.dispatch({...StackActions.pop(), source: route.key, target});
  };

  const handleShowOnMap = (levelId: string) =>
    navigation.navigate('Tabs', {screen: 'Map', params: {floorId: levelId, alertId}}, {pop: true});

  return (
    <View style={styles.screen}>
      {row ? (
        <AlertDetailBody
          data={data}
          row={row}
          loading={loading}
          canAssign={canAssign}
          onOpenTeam={() => setIsTeamShown(true)}
          onAssign={picker.open}
        />
      ) : (
        <MissingAlertNote />
      )}
      <AlertActionColumn
        progress={progress}
        checkIn={checkIn}
        team={team}
        accountRole={accountRole}
        accountId={accountId}
        isMock={data.isMock}
        closeState={closeState}
        floorId={floorId}
        running={running}
        errors={errors}
        onReportProgress={actions.reportProgress}
        onAsk={actions.askSafety}
        onClose={() => actions.openClose(checkIn)}
        onShowOnMap={handleShowOnMap}
      />
      <AssignResponderSheet
        // Somebody else may close the alert meanwhile.
        visible={picker.isOpen && canAssign}
        title="Send responders"
        responders={data.responders}
        alertCounts={assignedAlertCounts(data)}
        pickedIds={picker.pickedIds}
        lockedIds={picker.lockedIds}
        canSave={picker.canSave}
        isSaving={picker.isSaving}
        errorText={picker.errorText}
        onToggle={picker.toggle}
        onSave={picker.save}
        onClose={picker.close}
      />
      <AlertTeamSheet visible={isTeamShown} team={team} onClose={() => setIsTeamShown(false)} />
      <ConfirmModal
        // Over another alert, which a message may open, it would seem to be about that one.
        visible={closing !== null && !isCloseOutdated && isFocused}
        title="Close this alert?"
        message={closeState ? `${closeConfirmMessage(closeState)} This can't be undone.` : ''}
        errorText={errors.close}
        confirmText="Close alert"
        loading={running === 'close'}
        onConfirm={handleConfirmClose}
        onCancel={actions.cancelClose}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
});
