import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ArrowTickDown} from 'App/components/icons';
import {ArrowTickUp} from 'App/components/icons/arrows';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {CopyWrapper} from 'App/components/ui/html/CopyWrapper';
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {CharacteristicRow} from './CharacteristicRow';

type ItemViewCharacteristicsProps = {item: Item; onScrollToStart: () => void};

export const ItemViewCharacteristics = (props: ItemViewCharacteristicsProps) => {
  const {properties, sid, isExclusive} = props.item;
  const theme = useTheme();
  const styles = useStyles();
  const [isExpanded, setIsExpanded] = useState(false);
  const groups = (properties ?? []).filter(({items}) => items?.length);
  const visibleGroups = isExpanded ? groups : groups.slice(0, 1);
  const canExpand = groups.length > 1 || isExclusive;

  const toggle = () => {
    if (isExpanded) {
      props.onScrollToStart();
    }
    setIsExpanded(!isExpanded);
    IvuAnalytics.cardTabs('specification', isExpanded ? 'close' : 'click', 'all_characteristics');
  };
  const Arrow = isExpanded ? ArrowTickUp : ArrowTickDown;

  return (
    <View style={styles.block}>
      {visibleGroups.map(({name, items = []}, group) => (
        <CopyWrapper key={name || group} data={items} accessibilityLabel="Характеристики товара">
          {name ? (
            <FText style={styles.heading} accessibilityRole="header">
              {name}
            </FText>
          ) : (
            <View style={styles.gap} />
          )}
          {items.map((characteristic, index) =>
            characteristic.values?.length ? (
              <CharacteristicRow
                // biome-ignore lint/suspicious/noArrayIndexKey: labels can repeat
                key={index}
                characteristic={characteristic}
                sid={sid}
              />
            ) : null,
          )}
        </CopyWrapper>
      ))}
      {isExpanded && isExclusive && (
        <FText style={styles.text}>Наша разработка. Защищено авторским правом.</FText>
      )}
      {canExpand && (
        <TouchableRow
          title={isExpanded ? 'Свернуть' : 'Все характеристики'}
          titleStyle={Fonts.type.bold14}
          icon={() => <Arrow color={theme.accent} />}
          onPress={toggle}
          style={styles.toggle}
          testID="itemViewCharacteristics"
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {marginBottom: 16, paddingHorizontal: LAYOUT_INDENT},
  heading: {...Fonts.type.bold14, marginTop: 20, marginBottom: 8, color: theme.text},
  gap: {height: 16},
  text: {...Fonts.type.base14, marginTop: 8, color: theme.text},
  toggle: {justifyContent: 'center', paddingVertical: 12},
}));
