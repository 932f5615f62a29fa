import {Text, View} from 'react-native';
import {adminScreenStyles as styles} from '../../staff/kit/adminScreenStyles';
import {DIVIDER} from '../../ui/divider';
import {PillButton} from '../../ui/PillButton';
import type {TrashRow} from './radioMapFloorRules';

type Props = {
  rows: TrashRow[];
  canDeleteForever: boolean;
  onRestore: (row: TrashRow) => void;
  onDeleteForever: (row: TrashRow) => void;
};

/** Uploads that were taken out of their floors. */
export const TrashCard = ({rows, canDeleteForever, onRestore, onDeleteForever}: Props) => (
  <View style={styles.card}>
    {rows.map((row, index) => {
      const uploads = `${row.deviceModel} uploads on ${row.detail}`;
      return (
        <View key={row.key} style={[styles.trashRow, index > 0 && DIVIDER]}>
          <View style={styles.trashText}>
            <Text numberOfLines={1} style={styles.cardTitle}>
              {row.deviceModel}
            </Text>
            <Text style={styles.cardDetail}>{row.detail}</Text>
          </View>
          <PillButton
            label={`Restore ${uploads}`}
            onPress={() => onRestore(row)}
            style={styles.removeButton}
            frameStyle={styles.removeClip}
          >
            <Text style={styles.restoreLabel}>Restore</Text>
          </PillButton>
          {canDeleteForever && (
            <PillButton
              label={`Delete ${uploads}`}
              onPress={() => onDeleteForever(row)}
              style={styles.removeButton}
              frameStyle={styles.removeClip}
            >
              <Text style={styles.removeLabel}>Delete</Text>
            </PillButton>
          )}
        </View>
      );
    })}
  </View>
);
