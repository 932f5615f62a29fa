import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {History} from 'lucide-react-native';
import {useLayoutEffect, useState} from 'react';
import {ScrollView, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useAuth} from '../../account/AuthProvider';
import type {AdminStackParams} from '../../routes';
import {adminScreenStyles as styles} from '../../staff/kit/adminScreenStyles';
import {HeaderCircleButton} from '../../staff/kit/HeaderCircleButton';
import {SectionTitle} from '../../staff/kit/SectionTitle';
import {BRAND_YELLOW} from '../../ui/colorTokens';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {ErrorText} from '../../ui/ErrorText';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {enterAnimation} from '../../ui/enterAnimation';
import {FindingTheWay} from '../../ui/illustrations/FindingTheWay';
import {NoSurveysUploaded} from '../../ui/illustrations/NoSurveysUploaded';
import {Reroute} from '../../ui/illustrations/Reroute';
import {LoadingCover} from '../../ui/LoadingCover';
import {PillButton} from '../../ui/PillButton';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {ConfirmSheet} from '../../ui/sheets/ConfirmSheet';
import {CONFIRM_ILLUSTRATION_HEIGHT} from '../../ui/sheets/confirmSheetStyles';
import {useKept} from '../useKept';
import {FloorCardView} from './FloorCardView';
import {
  deleteForeverConfirm,
  type FloorCard,
  lastPublishOffsets,
  publishConfirm,
  removePhoneConfirm,
} from './radioMapFloorRules';
import {useRadioMapFloors} from './radioMapFloors';
import {restoreConfirm} from './radioMapVersionRules';
import {useRadioMapVersions} from './radioMapVersions';
import {TrashCard} from './TrashCard';
import {VersionsSheet} from './VersionsSheet';

const PICTURE = {height: CONFIRM_ILLUSTRATION_HEIGHT, accentColor: BRAND_YELLOW};

/** One model's uploads of one floor, about to go. */
type PhoneQuestion = {change: 'remove' | 'delete'; floorId: string; deviceModel: string};

/** Turns what surveyors uploaded into the radio maps that place people. */
export function RadioMaps({navigation}: NativeStackScreenProps<AdminStackParams, 'RadioMaps'>) {
  const {accountRole} = useAuth();
  const floors = useRadioMapFloors();
  const versions = useRadioMapVersions(floors.reload);
  const {cards, trash, errorText, publishingFloorId, floorIds} = floors;
  const [cardToPublish, setCardToPublish] = useState<FloorCard | null>(null);

  const openVersions = versions.open;
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <HeaderCircleButton
          icon={History}
          label="Radio map versions"
          onPress={() => openVersions(floorIds)}
        />
      ),
    });
  }, [navigation, openVersions, floorIds]);

  const phones = usePhoneQuestion(floors.changePhone);

  const askToPublish = (card: FloorCard) => {
    floors.clearPublishError();
    setCardToPublish(card);
  };
  const publish = async () => {
    if (cardToPublish && (await floors.publish(cardToPublish.floorId))) setCardToPublish(null);
  };
  const publishTexts = useKept(cardToPublish && publishConfirm(cardToPublish));
  const restoreTexts = useKept(
    versions.versionToRestore !== null &&
      restoreConfirm(versions.versionToRestore, versions.rows[0]?.version ?? 0),
  );

  return (
    <View style={styles.screen}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <ErrorText text={errorText} style={styles.message} />
        {floors.hasLoadFailed && (
          <PillButton
            onPress={floors.retry}
            style={styles.retryButton}
            frameStyle={styles.retryClip}
          >
            <Text style={styles.publishLabel}>Try again</Text>
          </PillButton>
        )}
        {!floors.isLoading && cards.length === 0 && errorText === '' && (
          <EmptyStateMessage
            illustration={
              <NoSurveysUploaded height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
            }
            title="No surveys uploaded yet"
          />
        )}
        {cards.map((card, index) => (
          <Animated.View
            key={card.floorId}
            entering={enterAnimation(index + 1)}
            style={styles.card}
          >
            <FloorCardView
              card={card}
              offsets={lastPublishOffsets(floors.lastPublish, card.floorId)}
              isPublishing={publishingFloorId === card.floorId}
              canPublish={publishingFloorId === null}
              onPublish={() => askToPublish(card)}
              onRemovePhone={deviceModel =>
                phones.ask({change: 'remove', floorId: card.floorId, deviceModel})
              }
            />
          </Animated.View>
        ))}
        {trash.length > 0 && (
          <Animated.View entering={enterAnimation(cards.length + 1)} style={styles.trashSection}>
            <SectionTitle title="Trash" />
            <TrashCard
              rows={trash}
              canDeleteForever={accountRole === 'super_admin'}
              onRestore={({floorId, deviceModel}) =>
                floors.changePhone('restore', floorId, deviceModel)
              }
              onDeleteForever={({floorId, deviceModel}) =>
                phones.ask({change: 'delete', floorId, deviceModel})
              }
            />
          </Animated.View>
        )}
      </ScrollView>

      <ConfirmModal {...phones.dialog} />
      <ConfirmSheet
        visible={cardToPublish !== null}
        illustration={<FindingTheWay {...PICTURE} />}
        title={publishTexts?.title ?? ''}
        detail={publishTexts?.message}
        confirmText={publishTexts?.confirmText ?? ''}
        isBusy={publishingFloorId !== null}
        errorText={floors.publishErrorText}
        onConfirm={publish}
        onCancel={() => setCardToPublish(null)}
      />
      <VersionsSheet
        visible={versions.isOpen && versions.versionToRestore === null}
        floorId={versions.floorId}
        rows={versions.rows}
        isLoading={versions.isLoading}
        errorText={versions.errorText}
        restoredVersion={versions.restoredVersion}
        onSelectFloor={versions.selectFloor}
        onPickVersion={versions.askRestore}
        onRetry={versions.retry}
        onClose={versions.close}
      />
      <ConfirmSheet
        visible={versions.versionToRestore !== null}
        illustration={<Reroute {...PICTURE} />}
        title={restoreTexts?.title ?? ''}
        detail={restoreTexts?.message}
        confirmText={restoreTexts?.confirmText ?? ''}
        isBusy={versions.isRestoring}
        errorText={versions.restoreErrorText}
        onConfirm={versions.confirmRestore}
        onCancel={versions.cancelRestore}
      />
      <LoadingCover isShown={floors.isLoading} />
    </View>
  );
}

/** Asks before a phone's uploads go, and waits until they are gone. */
function usePhoneQuestion(
  changePhone: (change: 'remove' | 'delete', floorId: string, model: string) => Promise<void>,
) {
  const [question, setQuestion] = useState<PhoneQuestion | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  const texts = useKept(
    question &&
      (question.change === 'remove' ? removePhoneConfirm : deleteForeverConfirm)(
        question.deviceModel,
        question.floorId,
      ),
  );
  const handleConfirm = async () => {
    if (!question) return;
    setIsBusy(true);
    await changePhone(question.change, question.floorId, question.deviceModel);
    setIsBusy(false);
    setQuestion(null);
  };
  return {
    ask: setQuestion,
    dialog: {
      visible: question !== null,
      title: texts?.title ?? '',
      message: texts?.message,
      confirmText: texts?.confirmText,
      loading: isBusy,
      onConfirm: handleConfirm,
      onCancel: () => setQuestion(null),
    },
  };
}
