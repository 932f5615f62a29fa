import {View} from 'react-native';
import {Stat} from '../sheets/sheetParts';
import {surveyStyles as styles} from '../surveyStyles';
import type {FloorResults} from './testMetrics';
import {metresText, percentageText} from './testPointTexts';

/** How well a floor's readings were placed. */
export const ResultsCard = ({results}: {results: FloorResults}) => (
  <View style={styles.statRow}>
    <Stat value={metresText(results.rootMeanSquareError)} label="RMSE" />
    <Stat value={metresText(results.percentile75Error)} label="P75" />
    <Stat value={percentageText(results.floorCorrectPercentage)} label="right floor" />
  </View>
);
