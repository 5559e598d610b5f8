import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {MapProps} from 'App/platform/map/mapProps';
import type {LatLon} from 'App/platform/map/markers';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {Suspense, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {MapPin} from './MapPin';

/** Imported lazily, because only maps need the map library. */
const MapCanvas = lazyComponent(async () => (await import('App/platform/map/MapCanvas')).MapCanvas);

/** Preloads the map library, because loading it after a press would take too long. */
export const loadMap = MapCanvas.load;

type MarkerMapProps = MapProps & {
  /** Shows a pin in the middle. The user moves the map underneath it. */
  hasPin?: boolean;
};

/**
 * Map that can show thousands of markers. Markers that are close together become clusters. To start
 * again with a new map, change the `key`.
 */
export const MarkerMap = ({hasPin, coveredHeight = 0, ...props}: MarkerMapProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [isMoving, setIsMoving] = useState(false);

  const handleMove = () => {
    // Don't render again while the map moves, unless there is a pin to lift.
    setIsMoving(!!hasPin);
    props.onMove?.();
  };
  const handleMoveEnd = (coordinates: LatLon) => {
    setIsMoving(false);
    props.onMoveEnd?.(coordinates);
  };
  const loaderStyle = [styles.loader, {paddingBottom: coveredHeight}];
  if (state === 'failed') {
    return <RetryButton onPress={() => setState('loading')} isOnlyStub />;
  }
  return (
    <View style={ApplicationStyles.flex}>
      <Suspense>
        <MapCanvas
          {...props}
          isDarkMode={isDarkMode}
          coveredHeight={coveredHeight}
          onMove={handleMove}
          onMoveEnd={handleMoveEnd}
          onReady={() => setState('ready')}
          onFail={() => setState('failed')}
        />
      </Suspense>
      {hasPin && <MapPin isLifted={isMoving} bottom={coveredHeight} />}
      {state === 'loading' && <Loader style={loaderStyle} darkStyle={loaderStyle} />}
    </View>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  loader: {
    ...StyleSheet.absoluteFill,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.grey8,
  },
}));
