/*
 * Draws the survey's GeoJSON on the map: a component hands a feature collection to a source with a
 * fixed id, and its layers take their look from `surveyMapStyles`. The styles and press handlers
 * read feature properties such as `status`, `isSelected` and `pointId`, so whoever builds the
 * features must supply them. Taps go back up through callbacks: saved and uploaded points answer
 * with their id, new points with their index, and the placement fill with a position. The
 * components keep no state of their own.
 */
import type {FeatureCollection} from 'geojson';
import {useMemo} from 'react';
import type {Position} from '../../building/geometry';
import {Layer} from '../../map/kit/Layer';
import {Source, type SourcePress} from '../../map/kit/Source';
import {FLAT_NAMES_FILTER} from '../../map/scene/rooms/poiStyle';
import type {SurveyMode} from '../tool/surveyToolState';
import {
  coveragePointStyle,
  DEAD_ZONE_MARK_STYLE,
  estimateFillStyle,
  GRID_GAP_STYLE,
  GRID_LINE_STYLE,
  HAS_ESTIMATE_FILTER,
  HIDDEN_LABEL_STYLE,
  NEW_POINT_STYLE,
  PLACEMENT_TAP_STYLE,
  POINT_TAP_HITBOX,
  PUBLISHED_POINT_STYLE,
  ROOM_NAME_STYLE,
  SURVEY_LABEL_STYLE,
  SURVEY_POINT_STYLE,
  UPLOADED_POINT_STYLE,
} from './surveyMapStyles';

// What the survey draws on a floor, from bottom to top. Layer order is the map's affair.

export const EstimatedCoverageLayers = ({
  cells,
  isColourful,
}: {
  cells: FeatureCollection;
  isColourful: boolean;
}) => (
  <Source id="estimatedCoverage" data={cells}>
    <Layer
      id="estimatedCoverageFill"
      type="fill"
      filter={HAS_ESTIMATE_FILTER}
      style={estimateFillStyle(isColourful)}
    />
  </Source>
);

/**
 * Both layers read the same cells. The lines are drawn for every cell, while the fill style leaves
 * all but walkable, uncovered cells transparent.
 */
export const SurveyGridLayers = ({cells}: {cells: FeatureCollection}) => (
  <Source id="surveyGrid" data={cells}>
    <Layer id="surveyGridGaps" type="fill" style={GRID_GAP_STYLE} />
    <Layer id="surveyGridLines" type="line" style={GRID_LINE_STYLE} />
  </Source>
);

export const RoomNameLayer = ({labelPoints}: {labelPoints: FeatureCollection}) => (
  <Source id="surveyRoomNames" data={labelPoints}>
    <Layer
      id="surveyRoomNamesFlat"
      type="symbol"
      filter={FLAT_NAMES_FILTER}
      style={ROOM_NAME_STYLE}
    />
  </Source>
);

/** Takes taps on the whole floor while points are being placed. */
export const PointPlacementLayer = ({
  floorBase,
  onTapFloor,
}: {
  /**
   * Only where these shapes lie can a tap place a point, since the press belongs to this source
   * and not to the whole map.
   */
  floorBase: FeatureCollection;
  onTapFloor: (at: Position) => void;
}) => (
  <Source
    id="pointPlacement"
    data={floorBase}
    onPress={({coordinates: [longitude, latitude]}) => onTapFloor([longitude, latitude])}
  >
    <Layer id="pointPlacementFill" type="fill" style={PLACEMENT_TAP_STYLE} />
  </Source>
);

export const PublishedPointLayers = ({features}: {features: FeatureCollection}) => (
  <Source id="publishedPoints" data={features}>
    <Layer id="publishedPointDots" type="circle" style={PUBLISHED_POINT_STYLE} />
  </Source>
);

type PointsProps = {features: FeatureCollection; onTapPoint: (pointId: string) => void};

/** The points of other phones. */
export const UploadedPointLayers = ({features, onTapPoint}: PointsProps) => (
  <Source
    id="uploadedSurveyPoints"
    data={features}
    hitbox={POINT_TAP_HITBOX}
    onPress={press => pressedPoint(press, onTapPoint)}
  >
    <Layer id="uploadedSurveyPointRings" type="circle" style={UPLOADED_POINT_STYLE} />
  </Source>
);

/**
 * In coverage mode the dots show signal bands and the labels are hidden; in other modes dots and
 * labels show how far each point's scans have come.
 */
export const SurveyPointLayers = ({
  features,
  mode,
  isColourful,
  onTapPoint,
}: PointsProps & {mode: SurveyMode; isColourful: boolean}) => (
  <Source
    id="surveyPoints"
    data={features}
    hitbox={POINT_TAP_HITBOX}
    onPress={press => pressedPoint(press, onTapPoint)}
  >
    <Layer
      id="surveyPointDots"
      type="circle"
      style={mode === 'coverage' ? coveragePointStyle(isColourful) : SURVEY_POINT_STYLE}
    />
    <Layer
      // Phones don't bring a hidden text back by restyling it.
      key={mode}
      id="surveyPointLabels"
      type="symbol"
      style={mode === 'coverage' ? HIDDEN_LABEL_STYLE : SURVEY_LABEL_STYLE}
    />
  </Source>
);

export const DeadZoneLayers = ({features}: {features: FeatureCollection}) => (
  <Source id="deadZones" data={features}>
    <Layer id="deadZoneMarks" type="symbol" style={DEAD_ZONE_MARK_STYLE} />
  </Source>
);

/** The points that are being placed. */
export function NewPointLayers({
  spots,
  onTapNewPoint,
}: {
  spots: Position[];
  onTapNewPoint: (index: number) => void;
}) {
  // Rebuilt only when the `spots` array itself is another one, so a new spot has to come in a new
  // array; pushing into the old one would leave the map unchanged. Three spots get the indexes 0,
  // 1 and 2.
  const features = useMemo(
    (): FeatureCollection => ({
      type: 'FeatureCollection',
      features: spots.map((coordinates, index) => ({
        type: 'Feature',
        properties: {index},
        geometry: {type: 'Point', coordinates},
      })),
    }),
    [spots],
  );
  return (
    <Source
      id="newSurveyPoints"
      data={features}
      hitbox={POINT_TAP_HITBOX}
      onPress={({features: [pressed]}) => {
        // The first spot has index 0, so the type is tested and not the truth of the value, which
        // would make that spot deaf to taps.
        const index = pressed?.properties?.index;
        if (typeof index === 'number') onTapNewPoint(index);
      }}
    >
      <Layer id="newSurveyPointDots" type="circle" style={NEW_POINT_STYLE} />
    </Source>
  );
}

/**
 * Shared by the sources whose features carry a `pointId`. Only the first feature under the touch
 * counts, and a press without features, or on one without a text id, does nothing.
 */
export function pressedPoint({features: [pressed]}: SourcePress, onTapPoint: (id: string) => void) {
  const pointId = pressed?.properties?.pointId;
  if (typeof pointId === 'string') onTapPoint(pointId);
}
