/*
 * Draws the test points, the survey's own points as small grey dots, and the latest estimate with
 * a line for its error. Test points can be tapped, and `pressedPoint` passes on their id; the
 * survey dots have no press handler. The estimate's dot and line share one source and are told
 * apart by the `kind` property of its features.
 */
import type {FeatureCollection} from 'geojson';
import type {Expression, LayerStyle} from '../../map/kit/Layer';
import {Layer} from '../../map/kit/Layer';
import {Source} from '../../map/kit/Source';
import {userDotCircleStyle} from '../../map/scene/user/userDotStyles';
import {USER_DOT_COLOR} from '../../map/scene/user/userDotTokens';
import {pressedPoint} from '../map/SurveyMapLayers';
import {POINT_TAP_HITBOX} from '../map/surveyMapStyles';

type PointProps = {
  surveyDots: FeatureCollection;
  testPoints: FeatureCollection;
  onTapPoint: (pointId: string) => void;
};

/** The test points, between the survey's own in grey. */
export const TestPointLayers = ({surveyDots, testPoints, onTapPoint}: PointProps) => (
  <>
    <Source id="testSurveyDots" data={surveyDots}>
      <Layer id="testSurveyDotCircles" type="circle" style={SURVEY_DOT_STYLE} />
    </Source>
    <Source
      id="testPoints"
      data={testPoints}
      hitbox={POINT_TAP_HITBOX}
      onPress={press => pressedPoint(press, onTapPoint)}
    >
      <Layer id="testPointDots" type="circle" style={TEST_POINT_STYLE} />
      <Layer id="testPointLabels" type="symbol" style={TEST_POINT_LABEL_STYLE} />
    </Source>
  </>
);

/**
 * With an empty collection neither line nor dot is drawn, so the layers can stay mounted without
 * an estimate.
 */
type EstimateProps = {
  features: FeatureCollection;
  dotScreenPixels: number;
  dotDiameterMetres: number | null;
};

/** Where the latest reading placed the phone, and how far that is from the truth. */
export const EstimateLayers = ({features, dotScreenPixels, dotDiameterMetres}: EstimateProps) => (
  <Source id="testEstimate" data={features}>
    <Layer id="testErrorLine" type="line" filter={ERROR_LINE_FILTER} style={ERROR_LINE_STYLE} />
    <Layer
      id="testEstimateDot"
      type="circle"
      filter={ESTIMATE_DOT_FILTER}
      style={{
        ...userDotCircleStyle(dotScreenPixels, dotDiameterMetres),
        'circle-pitch-alignment': 'map',
      }}
    />
  </Source>
);

/**
 * These constants stand below the components that use them, which works because they are read only
 * at rendering, after the module has loaded.
 */
const YELLOW = '#FFC633';
const WHITE = '#FFFFFF';
const DARK = '#141414';
const IS_SELECTED: Expression = ['get', 'isSelected'];
const IS_DONE: Expression = ['get', 'isDone'];

const SURVEY_DOT_STYLE: LayerStyle = {
  'circle-radius': 4,
  'circle-color': '#AEAEB2',
  'circle-stroke-width': 1,
  'circle-stroke-color': WHITE,
  'circle-pitch-alignment': 'map',
};

/**
 * Selection is tested first, so a selected point is yellow even when it is done. Otherwise done
 * points are dark and open ones white with a dark edge.
 */
const TEST_POINT_STYLE: LayerStyle = {
  'circle-radius': ['case', IS_SELECTED, 13, 10],
  'circle-color': ['case', IS_SELECTED, YELLOW, IS_DONE, DARK, WHITE],
  'circle-stroke-width': 2,
  'circle-stroke-color': ['case', IS_SELECTED, WHITE, DARK],
  'circle-pitch-alignment': 'map',
};

/**
 * The number is turned into text because `text-field` takes no plain number. The colours follow
 * the dots: white only on the dark dot of a done point that isn't selected.
 */
const TEST_POINT_LABEL_STYLE: LayerStyle = {
  'text-field': ['to-string', ['get', 'pointNumber']],
  'text-size': 11,
  'text-color': ['case', IS_SELECTED, DARK, IS_DONE, WHITE, DARK],
  'text-allow-overlap': true,
  'text-ignore-placement': true,
};

/**
 * Without this filter the line layer would also be offered the estimate's own feature; the value
 * must match the `kind` that `estimateFeatures` writes.
 */
const ERROR_LINE_FILTER: Expression = ['==', ['get', 'kind'], 'errorLine'];
const ESTIMATE_DOT_FILTER: Expression = ['==', ['get', 'kind'], 'estimate'];

/**
 * Dash lengths count in line widths: at width 2, dashes are 4 pixels long and gaps 3.
 */
const ERROR_LINE_STYLE: LayerStyle = {
  'line-color': USER_DOT_COLOR,
  'line-width': 2,
  'line-dasharray': [2, 1.5],
};
