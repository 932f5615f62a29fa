import {FLOORS} from '../../building/floors';

/**
 * Every layer that the app adds to a map, on whichever screen, from bottom to top. A layer takes the
 * place that this list gives it, whenever it comes.
 */
export const LAYER_ORDER: readonly string[] = [
  'campusMaskFill',
  'campusDimFill',
  'campusFadeLine',
  'assemblyAreaFill',
  'assemblyAreaOutline',

  // The floor in 2D
  ...withSimpleTwin('floorBaseFill'),
  ...withSimpleTwin('roomsFill'),
  ...withSimpleTwin('roomsOutline'),
  'seatingFill',
  'seatingOutline',
  ...withSimpleTwin('stairTreadsFill'),
  ...withSimpleTwin('stairTreadsOutline'),
  ...withSimpleTwin('wallsFill'),
  'userHaloFill',
  'userHaloOutline',
  'routeBranchOutline',
  'routeBranchLine',
  'routePreviewOutline',
  'routePreviewLine',
  'routeOutline',
  'routeLine',
  'routingGraphEdgeLines',
  'routingGraphNodeDots',
  'routingGraphNodeLabels',

  // The survey of a floor
  'estimatedCoverageFill',
  'surveyGridGaps',
  'surveyGridLines',
  'surveyRoomNamesFlat',
  'pointPlacementFill',
  'publishedPointDots',
  'uploadedSurveyPointRings',
  'surveyPointDots',
  'surveyPointLabels',
  'deadZoneMarks',
  'testSurveyDotCircles',
  'testPointDots',
  'testPointLabels',
  'newSurveyPointDots',
  'testErrorLine',
  'testEstimateDot',

  // The building in 3D
  // Below the floors, or the translucent ones above the user would hide them.
  'userHaloExtrusion',
  'elevatedRouteRibbon',
  ...FLOORS.flatMap(floorExtrusions),
  'shaftsExtrusion',
  'shaftFloorLinesExtrusion',

  'exitGeofencesFill',
  'exitGeofencesOutline',

  ...poiSymbols('rooms'),
  ...poiSymbols('adminPoiSymbols'),
  'userHeadingCone',
  'userPositionDot',

  'alertFirstSlotRing',
  'alertFirstSlotDot',
  'alertSecondSlotRing',
  'alertSecondSlotDot',
  'alertUnansweredRing',
  'alertDots',
  'alertGlyphs',

  'elevatedLabelSymbols',
  'elevatedIconSymbols',
  'elevatedPinSlotFirst',
  'elevatedPinSlotSecond',
  'elevatedChosenNames',
  'elevatedUserHeadingCone',
  'elevatedUserDot',
  'elevatedAlertSymbols',
];

function floorExtrusions({level}: {level: number}) {
  return ['floorBase', 'rooms', 'stairTreads', 'walls'].flatMap(part => [
    `${part}ExtrusionSimple-${level}`,
    `${part}Extrusion-${level}`,
  ]);
}

function poiSymbols(id: string) {
  const slot = (name: string) => ['disc', 'glyph', 'pin'].map(part => `${id}-slot-${name}-${part}`);
  return [
    `${id}-labels`,
    `${id}-labels-centred`,
    `${id}-labels-flat`,
    `${id}-icons`,
    `${id}-labels-chosen`,
    `${id}-pin-space`,
    ...slot('first'),
    ...slot('second'),
  ];
}

function withSimpleTwin(id: string) {
  return [`${id}Simple`, id];
}
