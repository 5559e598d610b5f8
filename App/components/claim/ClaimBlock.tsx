import type {ClaimedItem} from 'App/api/records/claim';
import {PhotoCamera} from 'App/components/icons/media';
import {Message} from 'App/components/icons/people';
import {dimmedPhoto} from 'App/components/items/card/ItemPhoto';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** Ordered and received quantities, or the server's own text about them. */
export const getQuantities = ({claimInfo}: ClaimedItem) => {
  const {ordered, received, labelWithQty} = claimInfo ?? {};
  if (ordered && received) {
    return [ordered, received];
  }
  return labelWithQty ? [labelWithQty] : [];
};

/** Item of a submitted claim. A press opens its page, with the comments and answers. */
export const ClaimBlock = ({claimItem, claimId}: {claimItem: ClaimedItem; claimId: number}) => {
  const {id, sid, name, orderId, isDisabled, files, answers, claimInfo} = claimItem;
  const push = usePushOnce();
  const styles = useStyles();
  const disabledStyle = isDisabled && styles.disabled;
  const lines = [
    orderId && `Номер заказа: ${orderId}`,
    `Артикул: ${sid ?? ''}`,
    ...getQuantities(claimItem),
  ];
  return (
    <TouchableOpacity
      style={styles.block}
      onPress={() => push('ClaimItem', {claimId, claimItemId: id})}
      accessibilityRole="button"
      accessibilityLabel={`Перейти к претензии: ${name ?? ''}`}
      {...described(claimInfo?.reasonTitle, ...getQuantities(claimItem))}
      testID={`claimBlock-${sid}`}
    >
      <ImageWithErrorHandler
        source={{uri: getItemPhotoUrl(claimItem)}}
        style={[styles.photo, isDisabled && dimmedPhoto]}
      />
      <View style={styles.texts}>
        <View style={styles.header}>
          <FText style={[styles.small, styles.reason, disabledStyle]}>
            {claimInfo?.reasonTitle}
          </FText>
          {!!files?.length && <PhotoCamera size={16} color={styles.small.color} />}
          {!!answers?.length && (
            <View style={styles.answers}>
              <Message size={12} color={styles.small.color} />
              <FText style={[styles.small, disabledStyle]}>{answers.length}</FText>
            </View>
          )}
        </View>
        <FText style={[styles.name, disabledStyle]} numberOfLines={2} testID="itemName">
          {name}
        </FText>
        {lines.map(
          line =>
            !!line && (
              <FText key={line} style={[styles.text, disabledStyle]}>
                {line}
              </FText>
            ),
        )}
      </View>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  block: {
    flexDirection: 'row',
    columnGap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: theme.divider,
  },
  photo: {width: 120, height: 120, borderRadius: 8},
  texts: {flex: 1, rowGap: 4},
  header: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  answers: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  reason: {flex: 1},
  small: {...Fonts.type.base12, color: theme.textSecondary},
  name: {...Fonts.type.bold14, color: theme.text},
  text: {...Fonts.type.base12, color: theme.text},
  disabled: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.grey38},
}));
