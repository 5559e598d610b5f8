import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getItemPath} from 'App/helpers/item/items';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ItemProps = {
  id?: number | string;
  sid?: number | string;
  uri?: string;
  title?: string;
  sidText?: string;
  count?: string;
  price?: string;
};

export const Item = ({id, sid, uri, title, sidText, count, price}: ItemProps) => {
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const styles = useStyles();
  const open = () => {
    if (id) {
      const to = {itemId: Number(id), itemSid: Number(sid) || undefined, pageType: 'item'};
      push('ItemView', to);
    } else if (sid) {
      // Without an `id`, open the item through its website link.
      dispatch(stuffActions.openUrl(getItemPath({sid})));
    }
  };
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={open}
      accessibilityRole="button"
      accessibilityLabel="Открыть товар"
      {...described(title, count, price)}
      testID={`itemOrderJP-${sid}`}
    >
      <View testID={`sid-${sid}`}>
        <ImageWithErrorHandler source={{uri: toAbsoluteLink(uri)}} style={styles.picture} />
      </View>
      <View style={styles.texts}>
        <FText style={styles.title} numberOfLines={2}>
          {title}
        </FText>
        <FText style={styles.text}>{sidText}</FText>
        <FText style={styles.bold}>{count}</FText>
        {!!price && <FText style={styles.bold}>{price}</FText>}
      </View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    padding: 16,
    backgroundColor: theme.isDarkMode ? Colors.grey87 : undefined,
  },
  picture: {width: 112, height: 112, borderRadius: 2},
  texts: {flex: 1, paddingLeft: 16, rowGap: 4},
  title: {...Fonts.type.bold12, color: theme.text},
  text: {...Fonts.type.base12, color: theme.text},
  bold: {...Fonts.type.bold14, color: theme.text},
}));
