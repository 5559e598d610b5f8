/*
 * Builds two map screens on MarkerMap: one picks a pickup point, the other an address. In the
 * first, the map, the docked sheet and the list share one chosen point, and a pick from a marker
 * or a row goes through the same function, which also moves the sheet and the map. The second
 * keeps only the coordinates of the middle of the map.
 */
import {MyLocation} from 'App/components/delivery/MyLocation';
import {Button} from 'App/components/ui/buttons/Button';
import {MarkerMap} from 'App/components/ui/map/MarkerMap';
import {DockedSheet} from 'App/components/ui/sheet/DockedSheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {FText} from 'App/components/ui/text/FText';
import type {MapHandle} from 'App/platform/map/mapProps';
import type {LatLon} from 'App/platform/map/markers';
import {FlashList} from 'App/platform/scrolling/lists';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useRef, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {action} from '../helpers/action';
import {createPoints, type SamplePoint, TOWN_CENTER} from '../helpers/mapSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'MarkerMap'} satisfies StoryFile;

const POINTS = createPoints(2000);
/**
 * The list shows 40 of the 2000 points while the markers use them all, so a chosen point need not
 * be in the list.
 */
const LISTED_POINTS = POINTS.slice(0, 40);
const STREET_ZOOM = 16;

export const Points = () => {
  const styles = useStyles();
  const map = useRef<MapHandle>(null);
  const [chosen, setChosen] = useState<SamplePoint>();
  const [position, setPosition] = useState<LatLon>();
  // The sheet has three heights: 112, 320, and the available room less 120, so a room of 800 gives
  // 680.
  const sheet = useDockedSheet(room => [112, 320, room - 120]);
  // This moveTo takes a snap index and moves the sheet; map.current.moveTo takes coordinates and
  // moves the map. The map's coveredHeight is capped at index 1, so a fully raised sheet still
  // counts as 320.
  const {snapPoints, snapIndex, moveTo} = sheet;

  // Called without a point, it clears the choice, lowers the sheet to index 0 and moves the map
  // back. The marker handler gets undefined from find for an unknown id and so takes that same
  // path. Pressing or moving the map only lowers the sheet and leaves the chosen point in place.
  const choose = (point?: SamplePoint) => {
    setChosen(point);
    moveTo(point ? 1 : 0);
    if (point) {
      map.current?.moveTo(point.place, STREET_ZOOM);
    } else {
      map.current?.moveBack();
    }
  };
  // The chosen point decides the sheet's content: its details with a footer button, or the list.
  // The word закрыт appears only when a point's text is null or undefined.
  return (
    <View style={styles.screen}>
      <MarkerMap
        ref={map}
        start={TOWN_CENTER}
        startZoom={13.5}
        markers={POINTS}
        chosen={chosen?.id}
        position={position}
        coveredHeight={snapPoints[Math.min(snapIndex, 1)]}
        onPressMarker={id => choose(POINTS.find(point => point.id === id))}
        onPressMap={() => moveTo(0)}
        onMove={() => moveTo(0)}
      />
      <MyLocation
        pageType="deliveries_map_screen"
        onPress={({coords}) => {
          // Geolocation names its fields latitude and longitude, while LatLon needs lat and lon.
          const coordinates = {lat: coords.latitude, lon: coords.longitude};
          setPosition(coordinates);
          map.current?.moveTo(coordinates, 15);
        }}
        onError={action('onError')}
      />
      <DockedSheet
        sheet={sheet}
        label="Пункты выдачи"
        footer={
          chosen && (
            <View style={styles.footer}>
              <Button title="Заберу здесь" onPress={action('onPress')} disabled={chosen.isMuted} />
            </View>
          )
        }
      >
        {chosen ? (
          <SheetScrollView style={styles.card}>
            <FText style={styles.title}>{chosen.address}</FText>
            <FText
              style={styles.text}
            >{`Доставим ${chosen.day} · ${chosen.text ?? 'закрыт'}`}</FText>
            <TouchableOpacity onPress={() => choose()} accessibilityRole="button">
              <FText style={styles.link}>К списку</FText>
            </TouchableOpacity>
          </SheetScrollView>
        ) : (
          <FlashList
            data={LISTED_POINTS}
            renderScrollComponent={SheetScrollView}
            ListHeaderComponent={<FText style={[styles.title, styles.card]}>Пункты выдачи</FText>}
            renderItem={({item}) => (
              <TouchableOpacity
                onPress={() => choose(item)}
                style={styles.row}
                accessibilityRole="button"
              >
                <FText style={styles.name}>{item.address}</FText>
                <FText style={styles.text}>{`${item.day} · ${item.text ?? 'закрыт'}`}</FText>
              </TouchableOpacity>
            )}
          />
        )}
      </DockedSheet>
    </View>
  );
};

/** Address picker: the user moves the map under a fixed pin, or presses a place to centre it. */
export const Address = () => {
  const styles = useStyles();
  const map = useRef<MapHandle>(null);
  // Starts at the same centre as the map, so the text has coordinates before the first move ends.
  // A press only moves the map; the text changes through onMoveEnd.
  const [middle, setMiddle] = useState<LatLon>(TOWN_CENTER);
  return (
    <View style={styles.screen}>
      <MarkerMap
        ref={map}
        start={TOWN_CENTER}
        startZoom={16.5}
        hasPin
        onPressMap={coordinates => map.current?.moveTo(coordinates)}
        onMoveEnd={setMiddle}
      />
      <View style={[styles.card, styles.panel]}>
        <FText style={styles.text} testID="middle">
          {`${middle.lat.toFixed(5)}, ${middle.lon.toFixed(5)}`}
        </FText>
        <Button title="Привезти сюда" onPress={action('onPress')} />
      </View>
    </View>
  );
};

/**
 * Fonts are spread first in each text style, so the colour and padding set after them win.
 */
const useStyles = themed(theme => ({
  screen: {flex: 1},
  card: {paddingHorizontal: 16},
  panel: {gap: 12, paddingVertical: 16},
  title: {...Fonts.type.bold18, color: theme.text, paddingVertical: 8},
  name: {...Fonts.type.bold14, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textSecondary},
  link: {...Fonts.type.bold14, paddingVertical: 16, color: theme.accent},
  row: {paddingHorizontal: 16, paddingVertical: 10, gap: 2},
  footer: {padding: 12},
}));
