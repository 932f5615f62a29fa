import {StyleSheet, Text, View} from 'react-native';
import type {Position} from '../../building/geometry';
import {MapPlacedView} from '../../map/kit/MapPlacedView';
import {BRAND_YELLOW, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {FONT_FAMILY} from '../../ui/typography';

type Props = {
  pointId: string;
  pointNumber: number;
  /** Where it stands when it is created; another key puts it somewhere else. */
  coordinates: Position;
  onMove: (to: Position) => void;
};

/** The mark of one point, which can be held and dragged to another place. */
export const DraggablePoint = ({pointId, pointNumber, coordinates, onMove}: Props) => (
  <MapPlacedView
    id={`draggable-${pointId}`}
    at={coordinates}
    isDraggable
    onDragEnd={([longitude, latitude]) => onMove([longitude, latitude])}
  >
    <View style={styles.marker}>
      <Text maxFontSizeMultiplier={1.2} style={styles.number}>
        {pointNumber}
      </Text>
    </View>
  </MapPlacedView>
);

const styles = StyleSheet.create({
  marker: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    borderWidth: 2,
    borderColor: WHITE,
    backgroundColor: BRAND_YELLOW,
  },
  number: {fontFamily: FONT_FAMILY, fontSize: 11, fontWeight: '700', color: TEXT_PRIMARY},
});
