import {useEffect, useState} from 'react';
import {
  copyStepCounts,
  type StepCounts,
  stepCountRows,
} from '../../../positioning/tracker/stepCounts';
import {DraggableSheet} from '../../../ui/sheets/DraggableSheet';
import {OptionGroup, SegmentedRow, SwitchRow, ValueRow} from './OptionRows';

/** Nothing extra, the routing graph of the shown floor, or the pad that walks the user's dot. */
export type DebugMode = 'off' | 'graph' | 'tools';

type DebugToolsSheetProps = {
  debugMode: DebugMode;
  areGeofencesShown: boolean;
  isGpsHandoffTested: boolean;
  isWalkSimulated: boolean;
  isPreferringStairs: boolean;
  stepCounts: StepCounts;
  onSelectDebugMode: (mode: DebugMode) => void;
  onToggleGeofences: () => void;
  onToggleGpsHandoffTest: () => void;
  onToggleWalkSimulation: () => void;
  onTogglePreferStairs: () => void;
  onClose: () => void;
};

const COUNTS_REFRESH_INTERVAL = 500;

const DEBUG_VIEWS: {value: DebugMode; label: string}[] = [
  {value: 'off', label: 'Off'},
  {value: 'graph', label: 'Graph'},
  {value: 'tools', label: 'D-pad'},
];

/** For checking the map and its positioning on site, without walking the building. */
export function DebugToolsSheet(props: DebugToolsSheetProps) {
  const switches = [
    {
      label: 'GPS handoff circles',
      isOn: props.areGeofencesShown,
      onToggle: props.onToggleGeofences,
    },
    {
      label: 'Test GPS handoff',
      isOn: props.isGpsHandoffTested,
      onToggle: props.onToggleGpsHandoffTest,
    },
    {
      label: 'Simulate walk',
      isOn: props.isWalkSimulated,
      onToggle: props.onToggleWalkSimulation,
    },
    {
      label: 'Prefer stairs',
      isOn: props.isPreferringStairs,
      onToggle: props.onTogglePreferStairs,
    },
  ];

  return (
    <DraggableSheet title="Debug tools" onClose={props.onClose}>
      <OptionGroup>
        <SegmentedRow
          label="Debug view"
          choices={DEBUG_VIEWS}
          selectedValue={props.debugMode}
          onSelect={props.onSelectDebugMode}
        />
        {switches.map(row => (
          <SwitchRow key={row.label} accent="brand" {...row} />
        ))}
      </OptionGroup>
      <StepCounter stepCounts={props.stepCounts} />
    </DraggableSheet>
  );
}

/** The counts change in place with every motion sample: copies of them are what shows. */
function StepCounter({stepCounts}: {stepCounts: StepCounts}) {
  const [shownCounts, setShownCounts] = useState(() => copyStepCounts(stepCounts));
  useEffect(() => {
    const timer = setInterval(
      () => setShownCounts(copyStepCounts(stepCounts)),
      COUNTS_REFRESH_INTERVAL,
    );
    return () => clearInterval(timer);
  }, [stepCounts]);

  return (
    <OptionGroup label="Step counter">
      {stepCountRows(shownCounts).map(row => (
        <ValueRow key={row.label} {...row} />
      ))}
    </OptionGroup>
  );
}
