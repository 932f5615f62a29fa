import {useState} from 'react';
import {Pressable, ScrollView, Text, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {adminScreenStyles} from '../../staff/kit/adminScreenStyles';
import {ListSheet} from '../../staff/kit/ListSheet';
import {ListSpinner} from '../../staff/kit/ListSpinner';
import {LoadError} from '../../staff/kit/LoadError';
import {PillMenu} from '../../staff/kit/PillMenu';
import {BRAND_YELLOW, RIPPLE_ON_LIGHT} from '../../ui/colorTokens';
import {DIVIDER} from '../../ui/divider';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {Confirmed} from '../../ui/illustrations/Confirmed';
import {NoSurveysUploaded} from '../../ui/illustrations/NoSurveysUploaded';
import {PillButton} from '../../ui/PillButton';
import {HAS_RIPPLES} from '../../ui/ripples';
import {floorTitle} from './radioMapFloorRules';
import {
  ALL_FLOOR_IDS,
  restoredTitle,
  showsFloorSwitcher,
  type VersionRow,
  type VersionsSheetState,
  versionsSheetState,
} from './radioMapVersionRules';
import {styles} from './versionsSheetStyles';

const PICTURE = {height: 130, accentColor: BRAND_YELLOW};
const FLOOR_OPTIONS = ALL_FLOOR_IDS.map(id => ({id, label: floorTitle(id)}));

type Props = {
  visible: boolean;
  floorId: string | null;
  rows: VersionRow[];
  isLoading: boolean;
  errorText: string;
  restoredVersion: number | null;
  onSelectFloor: (floorId: string) => void;
  onPickVersion: (version: number) => void;
  onRetry: () => void;
  onClose: () => void;
};

/** A floor's published radio maps, each of which can come back into use. */
export function VersionsSheet({visible, onSelectFloor, onClose, ...content}: Props) {
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const state = versionsSheetState({...content, rowCount: content.rows.length});
  const close = () => {
    setIsMenuOpen(false);
    onClose();
  };
  const list = <Content state={state} {...content} onClose={close} />;
  return (
    <ListSheet
      visible={visible}
      title="Radio map versions"
      isTitleShown={state !== 'restored'}
      onClose={close}
    >
      {showsFloorSwitcher(state) ? (
        <PillMenu
          options={FLOOR_OPTIONS}
          selectedId={content.floorId}
          emptyLabel="Pick a floor"
          isOpen={isMenuOpen}
          onToggle={() => setIsMenuOpen(!isMenuOpen)}
          onPick={floorId => {
            setIsMenuOpen(false);
            onSelectFloor(floorId);
          }}
        >
          {list}
        </PillMenu>
      ) : (
        list
      )}
    </ListSheet>
  );
}

type ContentProps = Omit<Props, 'visible' | 'isLoading' | 'onSelectFloor'> & {
  state: VersionsSheetState;
};

function Content({state, rows, floorId, errorText, restoredVersion, ...on}: ContentProps) {
  switch (state) {
    case 'restored':
      return (
        <View style={styles.panel}>
          <Confirmed {...PICTURE} />
          <Text accessibilityRole="header" style={styles.title}>
            {restoredTitle(floorId ?? '', restoredVersion ?? 0)}
          </Text>
          <PillButton onPress={on.onClose} style={styles.done}>
            <Text style={styles.doneLabel}>Done</Text>
          </PillButton>
        </View>
      );
    case 'loading':
      return <ListSpinner />;
    case 'error':
      return <LoadError text={errorText} onRetry={on.onRetry} />;
    case 'empty':
      return (
        <EmptyStateMessage
          illustration={<NoSurveysUploaded {...PICTURE} />}
          title="Not published yet"
        />
      );
    case 'list':
      return (
        <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
          {rows.map((row, index) => (
            <Version
              key={row.version}
              row={row}
              hasDivider={index > 0}
              onPress={() => on.onPickVersion(row.version)}
            />
          ))}
        </ScrollView>
      );
  }
}

type VersionProps = {row: VersionRow; hasDivider: boolean; onPress: () => void};

const Version = ({row, hasDivider, onPress}: VersionProps) => (
  <Pressable
    accessibilityRole={row.isCurrent ? undefined : 'button'}
    disabled={row.isCurrent}
    android_ripple={{color: RIPPLE_ON_LIGHT}}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
    style={({pressed}) => [
      styles.row,
      hasDivider && DIVIDER,
      !HAS_RIPPLES && pressed && {backgroundColor: RIPPLE_ON_LIGHT},
    ]}
  >
    <View style={styles.rowTexts}>
      <View style={styles.rowHead}>
        <Text style={adminScreenStyles.cardTitle}>{row.title}</Text>
        {row.isCurrent && (
          <View style={styles.current}>
            <Text style={adminScreenStyles.newLabel}>Current</Text>
          </View>
        )}
      </View>
      <Text style={adminScreenStyles.cardDetail}>{row.publishedByText}</Text>
      {row.restoredText && <Text style={adminScreenStyles.cardDetail}>{row.restoredText}</Text>}
    </View>
    <Text style={adminScreenStyles.rowValue}>{row.value}</Text>
  </Pressable>
);
