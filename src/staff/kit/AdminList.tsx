import {type ReactElement, type ReactNode, useEffect, useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {enterAnimation} from '../../ui/enterAnimation';
import {useAdminFrame} from './adminFrame';
import {adminScreenStyles} from './adminScreenStyles';

/** A block of a list. `order` is its place among the blocks that enter one after the other. */
export type ListBlock = {key: string; order: number; content: ReactElement};

type Props = {
  /** Above the list. It lies over the blocks, for menus that open there. */
  header: ReactNode;
  blocks: readonly ListBlock[];
  /** In place of the blocks when there are none. It grows to fill the screen. */
  empty?: ReactElement;
  contentGap?: number;
  /** What the list shows. Blocks enter when that changes, but not when they scroll into view. */
  subject: string;
};

/** The frame of a console screen that may hold hundreds of blocks: only those in view are drawn. */
export function AdminList({header, blocks, empty, contentGap = 12, subject}: Props) {
  const isEntering = useIsEntering(subject);
  return (
    <FlatList
      data={blocks}
      keyExtractor={({key}) => key}
      renderItem={({item: {order, content}}) => (
        <ListCell order={order} isEntering={isEntering} gap={contentGap}>
          {content}
        </ListCell>
      )}
      ListHeaderComponent={<View style={{gap: contentGap}}>{header}</View>}
      ListHeaderComponentStyle={styles.header}
      ListEmptyComponent={empty}
      initialNumToRender={INITIAL_BLOCKS}
      windowSize={WINDOW_SCREENS}
      showsVerticalScrollIndicator={false}
      style={adminScreenStyles.screen}
      contentContainerStyle={useAdminFrame()}
    />
  );
}

type ListCellProps = {order: number; isEntering: boolean; gap: number; children: ReactNode};

/** Only a cell that is there from the start enters; all others do without the costly animated view. */
function ListCell({order, isEntering, gap, children}: ListCellProps) {
  const [entering] = useState(() => (isEntering ? enterAnimation(order) : null));
  const style = {paddingTop: gap};
  if (!entering) return <View style={style}>{children}</View>;
  return (
    <Animated.View entering={entering} style={style}>
      {children}
    </Animated.View>
  );
}

/** Fills a tall screen. */
const INITIAL_BLOCKS = 14;
/** The screen itself and one above and below it. */
const WINDOW_SCREENS = 3;

function useIsEntering(subject: string) {
  const [enteredSubject, setEnteredSubject] = useState<string | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setEnteredSubject(subject), ENTERING_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [subject]);
  return enteredSubject !== subject;
}

const ENTERING_MILLISECONDS = 1000;

const styles = StyleSheet.create({header: {zIndex: 1}});
