import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {toRecords} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ActionEntry = {
  text?: string;
  /** URL of an SVG. */
  iconUri?: string;
  darkIconUri?: string;
  /** Replaces `text` if the item is already a favourite or in the comparison. */
  addedText?: string;
  addedIconUri?: string;
  darkAddedIconUri?: string;
  size?: number;
  /** Adds the item to the favourites or removes it. */
  isWish?: boolean;
  /** Removes the item from the comparison. If it isn't there, `action` runs instead. */
  isCompare?: boolean;
  action?: WithHandler;
};

type ModalActionsProps = {
  itemId?: number | string;
  actions?: ActionEntry[];
  /** Adds or removes the favourite. Passed by the icon that opened the sheet. */
  onPressWish?: () => void;
  isInWish?: boolean;
};

const ICON = 24;

const getLook = (entry: ActionEntry, isAdded: boolean, isDarkMode: boolean) => {
  const icon = (isDarkMode && entry.darkIconUri) || entry.iconUri;
  if (!isAdded) {
    return {text: entry.text, icon};
  }
  const addedIcon = (isDarkMode && entry.darkAddedIconUri) || entry.addedIconUri;
  return {text: entry.addedText || entry.text, icon: addedIcon || icon};
};

export const ModalActions = ({itemId, actions, onPressWish, isInWish}: ModalActionsProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const runHandler = useHandler();
  const id = Number(itemId) || 0;
  const {comparison_category_id: categoryId, sid} = useAppSelector(state =>
    selectItemStatus(state, id),
  );

  // An item has a `comparison_category_id` only while it is in the comparison.
  const isInComparison = !!categoryId;

  const choose = ({isWish, isCompare, action}: ActionEntry) => {
    // Hide this sheet first, because the action may open another sheet.
    dispatch(stuffActions.hideSwipeModal());
    if (isWish && onPressWish) {
      onPressWish();
    } else if (isCompare && categoryId) {
      dispatch(catalogActions.removeItemFromCompare({itemId: id, categoryId, itemSid: sid}));
    } else if (action?.handler) {
      runHandler(action.handler, action.handlerProps);
    }
  };
  const entries = (toRecords(actions) ?? []) as ActionEntry[];
  return entries.map(entry => {
    const isAdded = !!((entry.isWish && isInWish) || (entry.isCompare && isInComparison));
    const {text, icon} = getLook(entry, isAdded, isDarkMode);
    return (
      <TouchableOpacity
        key={entry.text}
        style={[styles.row, ApplicationStyles.layoutPadding]}
        onPress={() => choose(entry)}
        accessibilityRole="button"
        accessibilityLabel={text}
        testID={text}
      >
        <View style={styles.icon}>
          {!!icon && (
            <CustomSvgUri
              uri={toAbsoluteLink(icon)}
              width={entry.size ?? ICON}
              height={entry.size ?? ICON}
            />
          )}
        </View>
        <FText style={styles.text}>{text}</FText>
      </TouchableOpacity>
    );
  });
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 12},
  icon: {
    width: ICON,
    height: ICON,
    marginRight: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {...Fonts.type.bold14, color: theme.text, flex: 1},
}));
