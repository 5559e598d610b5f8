import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ArrowTickDown} from 'App/components/icons';
import {ArrowTickUp} from 'App/components/icons/arrows';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Gradient} from 'App/components/ui/images/Gradient';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DescriptionPage} from './DescriptionPage';

/** Higher descriptions are collapsed to this height. */
export const MAX_HEIGHT = 150;

type ItemViewDescriptionProps = {itemSid?: number; onScrollToStart: () => void};

export const ItemViewDescription = ({itemSid, onScrollToStart}: ItemViewDescriptionProps) => {
  const theme = useTheme();
  const [isExpanded, setIsExpanded] = useState(false);
  const [height, setHeight] = useState(0);
  const isLong = height > MAX_HEIGHT;

  const toggle = () => {
    if (isExpanded) {
      onScrollToStart();
    }
    setIsExpanded(!isExpanded);
    IvuAnalytics.cardTabs('description', isExpanded ? 'close' : 'click', 'all_description');
  };
  const Arrow = isExpanded ? ArrowTickUp : ArrowTickDown;

  return (
    <View style={styles.block}>
      <View style={!isExpanded && styles.cut}>
        <View onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
          <DescriptionPage itemSid={itemSid} />
        </View>
        {isLong && !isExpanded && (
          <Gradient
            colors={theme.isDarkMode ? [Colors.transporentBlack, Colors.grey87] : FADE}
            start={TOP}
            end={BOTTOM}
            style={styles.fade}
          />
        )}
      </View>
      {isLong && (
        <TouchableRow
          title={isExpanded ? 'Свернуть' : 'Показать полностью'}
          titleStyle={Fonts.type.bold14}
          icon={() => <Arrow color={theme.accent} />}
          onPress={toggle}
          style={styles.toggle}
          testID="itemViewDescription"
        />
      )}
    </View>
  );
};

const FADE = [Colors.white0, Colors.white];
const TOP = {x: 0, y: 0};
const BOTTOM = {x: 0, y: 1};

const styles = StyleSheet.create({
  block: {marginTop: 16, marginBottom: 16, paddingHorizontal: LAYOUT_INDENT},
  cut: {maxHeight: MAX_HEIGHT, overflow: 'hidden'},
  fade: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 32, pointerEvents: 'none'},
  toggle: {justifyContent: 'center', paddingVertical: 12},
});
