import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {ScrollView, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {tapFeedback} from '../../base/preferences';
import {openSurvey} from '../../positioning/recordings/surveyBatches';
import type {AdminStackParams} from '../../routes';
import {SCREEN_PADDING, adminScreenStyles as styles} from '../../staff/kit/adminScreenStyles';
import {BRAND_YELLOW} from '../../ui/colorTokens';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {ErrorText} from '../../ui/ErrorText';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {enterAnimation} from '../../ui/enterAnimation';
import {NoSurveysUploaded} from '../../ui/illustrations/NoSurveysUploaded';
import {LoadingCover} from '../../ui/LoadingCover';
import {CardRow} from '../../ui/rows/CardSection';
import {waitForPaint} from '../waitForPaint';
import {allDeadZoneCards, type DeadZoneCard} from './deadZoneCards';

/** The surveyed spots where too few access points are heard; each opens in the survey tool. */
export function DeadZoneReports() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const {bottom} = useSafeAreaInsets();
  const {cards, isLoading, errorText} = useDeadZoneCards();
  return (
    <View style={styles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, {paddingBottom: SCREEN_PADDING + bottom}]}
      >
        <ErrorText text={errorText} style={styles.message} />
        {!isLoading && errorText === '' && cards.length === 0 && (
          <EmptyStateMessage
            illustration={
              <NoSurveysUploaded height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
            }
            title="No dead zones found"
          />
        )}
        {cards.map(({level, title, rows}, index) => (
          <Animated.View key={level} entering={enterAnimation(index + 1)} style={styles.card}>
            <View style={styles.cardHeader}>
              <Text accessibilityRole="header" style={styles.cardTitle}>
                {title}
              </Text>
            </View>
            {rows.map(({key, placeName, detail, coordinates}) => (
              <CardRow
                key={key}
                onPress={() => {
                  tapFeedback();
                  navigation.navigate('WifiSurvey', {level, focus: coordinates});
                }}
              >
                <Text numberOfLines={1} style={styles.phoneLabel}>
                  {placeName}
                </Text>
                <Text style={styles.rowValue}>{detail}</Text>
              </CardRow>
            ))}
          </Animated.View>
        ))}
      </ScrollView>
      <LoadingCover isShown={isLoading} />
    </View>
  );
}

type LoadedCards = {cards: DeadZoneCard[]; isLoading: boolean; errorText: string};

function useDeadZoneCards(): LoadedCards {
  const [loaded, setLoaded] = useState<LoadedCards>({cards: [], isLoading: true, errorText: ''});
  useEffect(() => {
    let isLeft = false;
    const load = async () => {
      await waitForPaint();
      await openSurvey();
      return isLeft ? [] : allDeadZoneCards();
    };
    load().then(
      cards => setLoaded({cards, isLoading: false, errorText: ''}),
      () => setLoaded({cards: [], isLoading: false, errorText: 'Could not load the survey'}),
    );
    return () => {
      isLeft = true;
    };
  }, []);
  return loaded;
}
