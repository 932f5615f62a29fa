import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {ChevronRight} from 'lucide-react-native';
import {Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import type {AdminStackParams} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {SECONDARY_TEXT_COLOR} from '../../../ui/typography';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {CardButton} from '../../kit/CardButton';
import {Chip} from '../../kit/Chip';
import {FloorPlansPage} from './FloorPlansPage';
import {floorPlanStyles} from './floorPlanStyles';
import {useFloorPlans} from './useFloorPlans';

/** Every floor, with the version of its plan that phones should have. */
export function ManageMaps() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const plans = useFloorPlans();
  return (
    <FloorPlansPage plans={plans}>
      {plans.summaries.map(({floorId, title, statusText, draftVersion}, index) => (
        <Animated.View key={floorId} entering={enterAnimation(index + 1)}>
          <CardButton onPress={() => navigation.navigate('FloorPlanDetail', {floorId})}>
            <View style={floorPlanStyles.cardTexts}>
              <Text style={adminScreenStyles.cardTitle}>{title}</Text>
              <Text style={adminScreenStyles.cardDetail}>{statusText}</Text>
            </View>
            {draftVersion !== null && <Chip label="Draft" tone="yellow" />}
            <ChevronRight size={20} color={SECONDARY_TEXT_COLOR} />
          </CardButton>
        </Animated.View>
      ))}
    </FloorPlansPage>
  );
}
