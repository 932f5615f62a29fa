import type {ReactNode} from 'react';
import {ScrollView, View} from 'react-native';
import {LoadingCover} from '../../../ui/LoadingCover';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {LoadError} from '../../kit/LoadError';
import type {useFloorPlans} from './useFloorPlans';

type Props = {plans: ReturnType<typeof useFloorPlans>; children: ReactNode};

/** Shows its content as soon as the floors are known; what is known stays while it loads again. */
export function FloorPlansPage({plans, children}: Props) {
  const {summaries, isLoading, loadError, reload} = plans;
  const isUnknown = summaries.length === 0;
  return (
    <View style={adminScreenStyles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={adminScreenStyles.content}
      >
        {isUnknown && loadError !== '' ? (
          <LoadError text={loadError} onRetry={reload} retryStyle={adminScreenStyles.retryButton} />
        ) : (
          children
        )}
      </ScrollView>
      <LoadingCover isShown={isLoading && isUnknown} />
    </View>
  );
}
