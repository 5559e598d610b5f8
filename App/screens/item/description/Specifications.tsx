import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useRef, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {Documents} from './Documents';
import {ItemViewCharacteristics} from './ItemViewCharacteristics';
import {ItemViewDescription} from './ItemViewDescription';

const TABS = [
  {type: 'specification', name: 'Характеристики'},
  {type: 'description', name: 'Описание'},
  {type: 'documentation', name: 'Документы'},
] as const;

type TabType = (typeof TABS)[number]['type'];

/** Height of the navigation bar that covers the top of the page. */
const BAR_HEIGHT = 56;

type SpecificationsProps = {
  item: Item;
  /** Scrolls the page to this vertical position. */
  onScrollToStart: (y: number) => void;
};

export const Specifications = ({item, onScrollToStart}: SpecificationsProps) => {
  const styles = useStyles();
  const top = useRef(0);
  const [chosen, setChosen] = useState<TabType>('specification');
  const has: Record<TabType, boolean> = {
    specification: true,
    description: !!item.hasDescription,
    documentation: !!item.files?.length,
  };
  // Fall back to the list of characteristics, because another variant may not have the chosen tab.
  const selected = has[chosen] ? chosen : 'specification';
  const scrollToStart = () => onScrollToStart(top.current - BAR_HEIGHT);

  const choose = (type: TabType) => {
    setChosen(type);
    IvuAnalytics.cardTabs(type, 'click', '');
  };

  return (
    <View
      style={styles.block}
      onLayout={({nativeEvent: {layout}}) => {
        top.current = layout.y;
      }}
    >
      <ScrollView
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabs}
        accessibilityRole="tablist"
      >
        {TABS.filter(({type}) => has[type]).map(({type, name}) => {
          const isSelected = type === selected;
          return (
            <TouchableOpacity
              key={type}
              style={[styles.tab, isSelected && styles.selectedTab]}
              onPress={() => choose(type)}
              accessibilityRole="tab"
              aria-selected={isSelected}
              testID={`itemViewTab-${type}`}
            >
              <FText style={[styles.name, isSelected && styles.selectedName]}>{name}</FText>
            </TouchableOpacity>
          );
        })}
      </ScrollView>
      {selected === 'specification' && (
        <ItemViewCharacteristics item={item} onScrollToStart={scrollToStart} />
      )}
      {selected === 'description' && (
        <ItemViewDescription key={item.id} itemSid={item.sid} onScrollToStart={scrollToStart} />
      )}
      {selected === 'documentation' && <Documents files={item.files ?? []} />}
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {marginTop: 24},
  tabs: {columnGap: 16, paddingHorizontal: LAYOUT_INDENT},
  tab: {paddingVertical: 8, borderBottomWidth: 2, borderColor: 'transparent'},
  selectedTab: {borderColor: theme.accent},
  name: {...Fonts.type.bold16, color: theme.textMuted},
  selectedName: {color: theme.text},
}));
