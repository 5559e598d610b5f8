import type {ReviewedItem as ReviewedItemRecord} from 'App/api/records/review';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {TouchableOpacity, View} from 'react-native';

type ReviewedItemProps = PropsWithChildren<{
  item?: ReviewedItemRecord;
  /** Doesn't open the item's page. */
  isPreview?: boolean;
  /** Text of `children` for screen readers. */
  summary?: string;
  testID?: string;
}>;

/** Item that the user reviews or asks about. `children` are shown below its name. */
export const ReviewedItem = ({item = {}, isPreview, children, ...props}: ReviewedItemProps) => {
  const {id, sid, name, photoUrl} = item;
  const styles = useStyles();
  const openItem = useOpenItem();
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={() => id && openItem({id, sid, name}, 1)}
      disabled={isPreview}
      accessibilityRole={isPreview ? undefined : 'button'}
      accessibilityLabel={isPreview ? undefined : 'Открыть товар'}
      {...(!isPreview && described(name, props.summary))}
      testID={props.testID}
    >
      <ImageWithErrorHandler
        source={{uri: photoUrl}}
        style={[styles.photo, isPreview && styles.large]}
      />
      <View style={styles.texts}>
        <FText style={styles.name} numberOfLines={2}>
          {name}
        </FText>
        {children}
      </View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  photo: {width: 64, height: 64, borderRadius: 4},
  large: {width: 72, height: 72},
  texts: {flex: 1, gap: 4},
  name: {...Fonts.type.base14, color: theme.text},
}));
