/*
 * Chooses what stands at the bottom of the positioning test: settings, the list of points, a sheet
 * for the selected point, or the capsule with the grid and placement controls. The choice follows
 * from `screen` alone through `bottomOf`, together with the selected row, and the callbacks change
 * that state through `tester`.
 */
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BottomCapsule} from '../controls/BottomCapsule';
import {GridControl} from '../controls/GridControl';
import {PlacementBar} from '../controls/PlacementBar';
import {CAPSULE_BOTTOM_GAP, CAPSULE_HEIGHT, STACK_GAP} from '../surveyLayout';
import {EditPointSheet} from './EditPointSheet';
import {bottomOf, testHint} from './positioningTestState';
import {TestPointListSheet} from './TestPointListSheet';
import {TestSettings} from './TestSettings';
import {TestSheet} from './TestSheet';
import type {PositioningTestModel} from './usePositioningTest';

/** What takes the lower part of the screen: one thing at a time. */
export function TestBottom({model}: {model: PositioningTestModel}) {
  const {tester, screen, rows, selectedRow, testedCount} = model;
  const insets = useSafeAreaInsets();
  // Keeps the controls clear of the system's bar at the lower edge.
  const bottom = insets.bottom + CAPSULE_BOTTOM_GAP;
  const content = bottomOf(screen);

  if (content === 'settings') return <TestSettings model={model} />;
  if (content === 'list') return <TestPointListSheet model={model} />;
  if (selectedRow && content === 'test') return <TestSheet model={model} row={selectedRow} />;
  // The test sheet has been ruled out above, so a selected point is being edited here. Closing the
  // sheet just clears the selection, and deleting first asks a question.
  if (selectedRow) {
    return (
      <EditPointSheet
        row={selectedRow}
        onDelete={() => tester.show({question: 'delete'})}
        onClose={() => tester.show({selectedPointId: null})}
      />
    );
  }
  // The grid control is lifted by the capsule's height and a gap, to stand above it. The placement
  // bar is rendered here even with no new points, and gets their number.
  return (
    <>
      {screen.isGridShown && (
        <GridControl
          spacingMetres={screen.spacingMetres}
          bottom={bottom + CAPSULE_HEIGHT + STACK_GAP}
          onChange={spacingMetres => tester.show({spacingMetres})}
        />
      )}
      {content === 'capsule' && (
        <BottomCapsule
          hint={screen.mode === 'points' ? testHint(screen, rows.length) : null}
          doneCount={testedCount}
          detail={`of ${rows.length} tested`}
          bottom={bottom}
          openLabel="Pick a test point"
          onOpen={() => tester.show({isListOpen: true})}
        />
      )}
      <PlacementBar
        newPointCount={screen.newSpots.length}
        bottom={bottom}
        onAdd={() => tester.show({question: 'add'})}
        onDiscard={() => tester.show({newSpots: []})}
      />
    </>
  );
}
