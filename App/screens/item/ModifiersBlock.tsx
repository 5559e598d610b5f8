import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ModifierGroups} from 'App/components/items/variants/ModifierGroups';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type ModifiersBlockProps = {
  item: Item;
  /** Whether another variant is loading. */
  isSwitching: boolean;
  onItemSelected: (variantId: number) => void;
  hideMarkdownReason?: boolean;
};

/** Variants of an item. The user can switch to another one. */
export const ModifiersBlock = (props: ModifiersBlockProps) => {
  const {item, isSwitching} = props;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const loaded = useAppSelector(({catalog}) => catalog.itemModifierGroup?.[item.id]);
  const hasFailed = useAppSelector(({catalog}) => catalog.failedItemModifiers[item.id]);
  // Show the groups of the previous variant until those of the new one are loaded.
  const [groups, setGroups] = useState(loaded);
  if (loaded && loaded !== groups) {
    setGroups(loaded);
  }
  const {markdownReason, sizeTableLink} = item;

  const openSizes = (link: string) => {
    dispatch(stuffActions.openUrl(link));
    IvuAnalytics.sizeChart();
  };
  const renderGroups = () => {
    if (hasFailed && !loaded) {
      return (
        <View style={ApplicationStyles.layoutPadding}>
          <RetryLine
            text="Не удалось загрузить варианты товара."
            onPress={() => dispatch(catalogActions.getItemModifiersGroupRequest(item.id))}
          />
        </View>
      );
    }
    return (
      !!groups?.length && (
        <ModifierGroups
          groups={groups}
          itemId={item.id}
          isSwitching={isSwitching}
          onItemSelected={props.onItemSelected}
          onPressSizeTableLink={openSizes}
        />
      )
    );
  };
  return (
    <View
      style={isSwitching && styles.waiting}
      aria-busy={isSwitching}
      // Prevents Android from announcing again and again that the view is busy.
      importantForAccessibility="no"
      testID="itemViewInfo"
    >
      {renderGroups()}
      {!!markdownReason && !props.hideMarkdownReason && (
        <FText style={styles.reason}>
          <FText style={Fonts.type.bold14}>Причина уценки: </FText>
          {markdownReason}
        </FText>
      )}
      {!groups?.length && !!sizeTableLink && (
        <TouchableOpacity
          style={styles.sizes}
          onPress={() => openSizes(sizeTableLink)}
          accessibilityRole="link"
        >
          <FText style={styles.link}>Таблица размеров</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  waiting: {opacity: 0.5},
  reason: {
    ...Fonts.type.base14,
    marginHorizontal: LAYOUT_INDENT,
    marginVertical: 8,
    color: theme.textStrong,
  },
  sizes: {alignSelf: 'flex-start', marginHorizontal: LAYOUT_INDENT, paddingVertical: 12},
  link: {...Fonts.type.base14, color: theme.accent},
}));
