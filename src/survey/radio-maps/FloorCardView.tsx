import {Trash2} from 'lucide-react-native';
import {Text, View} from 'react-native';
import {adminScreenStyles as styles, TRASH_ICON_SIZE} from '../../staff/kit/adminScreenStyles';
import {RED} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {PillLabel} from '../../ui/PillLabel';
import type {DeviceOffset} from './radioMapApi';
import {
  type FloorCard,
  type FloorCardPhone,
  offsetText,
  publishButtonText,
} from './radioMapFloorRules';

type Props = {
  card: FloorCard;
  /** Of the last publication, if it was this floor's. */
  offsets: DeviceOffset[];
  isPublishing: boolean;
  /** No floor is being published. */
  canPublish: boolean;
  onPublish: () => void;
  onRemovePhone: (deviceModel: string) => void;
};

/** What phones uploaded of a floor, and whether its radio map knows it all. */
export function FloorCardView({
  card,
  offsets,
  isPublishing,
  canPublish,
  onPublish,
  onRemovePhone,
}: Props) {
  const {isUpToDate} = card;
  return (
    <>
      <View style={styles.cardHeader}>
        <Text accessibilityRole="header" style={styles.cardTitle}>
          {card.title}
        </Text>
        <Text style={styles.cardDetail}>{card.statusText}</Text>
        {card.publishedByText && <Text style={styles.cardDetail}>{card.publishedByText}</Text>}
        {card.restoredText && <Text style={styles.cardDetail}>{card.restoredText}</Text>}
      </View>
      {card.phones.map(phone => (
        <PhoneRow
          key={phone.deviceModel}
          phone={phone}
          isDisabled={!canPublish}
          onRemove={() => onRemovePhone(phone.deviceModel)}
        />
      ))}
      {offsets.map(offset => (
        <View key={offset.deviceModel} style={styles.row}>
          <Text style={[styles.phoneText, styles.rowLabel]}>{offset.deviceModel} offset</Text>
          <Text style={styles.rowValue}>{offsetText(offset)}</Text>
        </View>
      ))}
      <PillButton
        isDisabled={!canPublish || isUpToDate}
        isBusy={isPublishing}
        onPress={onPublish}
        style={[styles.publishButton, isUpToDate && styles.publishButtonDone]}
        frameStyle={styles.publishClip}
      >
        <PillLabel
          text={publishButtonText(card)}
          isBusy={isPublishing}
          style={{...styles.publishLabel, ...(isUpToDate && styles.publishLabelDone)}}
        />
      </PillButton>
    </>
  );
}

type PhoneRowProps = {phone: FloorCardPhone; isDisabled: boolean; onRemove: () => void};

const PhoneRow = ({phone, isDisabled, onRemove}: PhoneRowProps) => (
  <View style={styles.row}>
    <View style={styles.phoneText}>
      <Text numberOfLines={1} style={styles.cardTitle}>
        {phone.deviceModel}
      </Text>
      <Text style={styles.cardDetail}>{phone.uploaderText}</Text>
    </View>
    {phone.isNew && (
      <View style={styles.newPill}>
        <Text style={styles.newLabel}>New</Text>
      </View>
    )}
    <Text style={styles.rowValue}>{phone.value}</Text>
    <PillButton
      label={`Move ${phone.deviceModel} uploads to Trash`}
      isDisabled={isDisabled}
      onPress={onRemove}
      style={styles.trashCircle}
      frameStyle={styles.trashCircleClip}
    >
      <Trash2 size={TRASH_ICON_SIZE} color={RED} />
    </PillButton>
  </View>
);
