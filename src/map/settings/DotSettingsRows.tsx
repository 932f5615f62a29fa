import {useState} from 'react';
import {ChoiceRow, SliderRow} from '../../ui/rows/SettingRows';
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import {
  DOT_MAP_SIZE_MAXIMUM,
  DOT_MAP_SIZE_MINIMUM,
  DOT_MAP_SIZE_STEP,
  DOT_SCREEN_SIZE_MAXIMUM,
  DOT_SCREEN_SIZE_MINIMUM,
  DOT_SCREEN_SIZE_STEP,
  DOT_SIZE_INFO,
  DOT_SIZE_OPTIONS,
  DOT_STYLE_OPTIONS,
  type DotSettings,
  MAP_MATCHING_INFO,
  MAP_MATCHING_OPTIONS,
} from './dotSettings';

type Props = {draft: DotSettings; onChange: (settings: DotSettings) => void};

const INFORMATION = {
  dotSize: {title: 'Dot size', message: DOT_SIZE_INFO},
  mapMatching: {title: 'Map matching', message: MAP_MATCHING_INFO},
};

/** How the user's dot looks, and what it keeps to. */
export function DotSettingsRows({draft, onChange}: Props) {
  const [openInformation, setOpenInformation] = useState<keyof typeof INFORMATION | null>(null);
  const change = (changed: Partial<DotSettings>) => onChange({...draft, ...changed});

  return (
    <>
      <ChoiceRow
        label="Dot"
        choices={DOT_STYLE_OPTIONS}
        selectedValue={draft.dotStyle}
        onSelect={dotStyle => change({dotStyle})}
      />
      <ChoiceRow
        label="Dot size"
        choices={DOT_SIZE_OPTIONS}
        selectedValue={draft.dotSize}
        onSelect={dotSize => change({dotSize})}
        onInfoPress={() => setOpenInformation('dotSize')}
      />
      {draft.dotSize === 'screen' ? (
        <SliderRow
          label="Size"
          value={draft.dotScreenSize}
          unit=" px"
          minimum={DOT_SCREEN_SIZE_MINIMUM}
          maximum={DOT_SCREEN_SIZE_MAXIMUM}
          step={DOT_SCREEN_SIZE_STEP}
          onCommit={dotScreenSize => change({dotScreenSize})}
        />
      ) : (
        <SliderRow
          label="Size"
          value={draft.dotMapSize}
          unit=" m"
          minimum={DOT_MAP_SIZE_MINIMUM}
          maximum={DOT_MAP_SIZE_MAXIMUM}
          step={DOT_MAP_SIZE_STEP}
          onCommit={dotMapSize => change({dotMapSize})}
        />
      )}
      <ChoiceRow
        label="Map matching"
        choices={MAP_MATCHING_OPTIONS}
        selectedValue={draft.mapMatchingMode}
        onSelect={mapMatchingMode => change({mapMatchingMode})}
        onInfoPress={() => setOpenInformation('mapMatching')}
      />
      {(['dotSize', 'mapMatching'] as const).map(name => (
        <ConfirmModal
          key={name}
          {...INFORMATION[name]}
          visible={openInformation === name}
          confirmText="Got it"
          showCancel={false}
          onConfirm={() => setOpenInformation(null)}
          onCancel={() => setOpenInformation(null)}
        />
      ))}
    </>
  );
}
