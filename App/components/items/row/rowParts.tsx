import type {Item} from 'App/api/records/item';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {ItemBlur} from 'App/components/items/ItemBlur';
import {useRestriction} from 'App/components/items/useRestriction';
import {Separator} from 'App/components/ui/layout/Separator';
import {TouchableContainer} from 'App/components/ui/layout/TouchableContainer';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getBalanceText} from 'App/helpers/item/calculator';
import {selectLoadingVariant} from 'App/store/catalog/itemPage';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {NameLink} from './NameLink';
import {rowStyles} from './rowStyles';

export type ItemRowProps = {
  item: Item;
  index: number;
  /** Shows photos in portrait format. */
  isStretched?: boolean;
  /** Called when the user selects another variant, which then replaces the item. */
  onItemSelected?: (variantId: number, itemId: number) => void;
  onShowModalActions?: (item: Item) => void;
  testID?: string;
};

type ItemRowFrameProps = ItemRowProps & {
  photoColumn: ReactNode;
  children: ReactNode;
};

/**
 * Frame of an item row. A press opens the item, unless it hits another control. For screen
 * readers, only the name is a link, because they can't reach controls inside a link.
 */
export const ItemRowFrame = (props: ItemRowFrameProps) => {
  const {item, index, isStretched} = props;
  const openItem = useOpenItem();
  const restriction = useRestriction(item);
  const isLoading = useAppSelector(state => !!selectLoadingVariant(state, item.id));
  const styles = useStyles();
  return (
    <>
      {restriction ? (
        <ItemBlur item={item} restriction={restriction} isStretched={isStretched} />
      ) : (
        <TouchableContainer
          style={[rowStyles.row, isLoading && styles.veiled]}
          activeOpacity={1}
          onPress={() => openItem(item, index + 1)}
          accessible={false}
          focusable={false}
          testID={props.testID ?? `itemRow-${index}`}
        >
          <View style={rowStyles.photoColumn}>{props.photoColumn}</View>
          <View style={rowStyles.textColumn}>{props.children}</View>
          {isLoading && (
            <View style={styles.veil}>
              <Loader size={20} />
            </View>
          )}
        </TouchableContainer>
      )}
      <Separator />
    </>
  );
};

export const RowName = ({item, index}: {item: Item; index: number}) => {
  const openItem = useOpenItem();
  const styles = useStyles();
  return (
    <NameLink
      item={item}
      onPress={() => openItem(item, index + 1)}
      numberOfLines={deviceConfig.isSmallScreen ? 3 : 2}
      style={styles.name}
    />
  );
};

/** Description of an item and its remaining stock. */
export const RowDescription = ({item, maxLines}: {item: Item; maxLines?: number}) => {
  const styles = useStyles();
  const remainingStock = useAppSelector(state =>
    selectStock(state, item.id) === 'inStock'
      ? getBalanceText(selectItemStatus(state, item.id))
      : '',
  );
  const description = item.description?.trimEnd().replace(/;$/, '');
  const text = [description, remainingStock].filter(Boolean).join('; ');
  return (
    !!text && (
      <FText style={styles.quiet} numberOfLines={maxLines} testID="description">
        {text}
      </FText>
    )
  );
};

const useStyles = themed(theme => ({
  name: {...Fonts.type.bold14, color: theme.text},
  veiled: {pointerEvents: 'none'},
  quiet: {...Fonts.type.base12, color: theme.textMuted},
  veil: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.loaderBlack : Colors.loaderWhite,
  },
}));
