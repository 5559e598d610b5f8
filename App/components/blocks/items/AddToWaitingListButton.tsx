import type {ServerStyle} from 'App/api/records/block';
import {useWaitingList} from 'App/components/items/useWaitingList';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

type AddToWaitingListButtonProps = {
  itemId?: number | string;
  itemSid?: number | string;
  /** Holds until the item's status is known. */
  inWaitingList?: boolean;
  style?: ServerStyle;
};

/** Lets a buyer hear of it when an item is back, or leads to the list of such items. */
export const AddToWaitingListButton = (props: AddToWaitingListButtonProps) => {
  const {itemId, itemSid, inWaitingList} = props;
  const isDarkMode = useIsDarkMode();
  const {isWaiting, isAdding, toggle} = useWaitingList(
    {id: Number(itemId), sid: Number(itemSid) || undefined},
    {isSentWaiting: inWaitingList},
  );
  const style = getTransformBlockStyle(props.style);
  if (isAdding) {
    return <Loader size={20} style={style} />;
  }
  return (
    <TouchableOpacity
      style={style}
      onPress={isWaiting ? () => getInstance()?.navigate('WaitingList') : toggle}
      accessibilityRole={isWaiting ? 'link' : 'button'}
      testID="waitingListButton"
    >
      {isWaiting ? (
        <FText style={[styles.added, isDarkMode && ApplicationStyles.darkGreyText]}>
          Товар добавлен{' '}
          <FText style={[styles.text, isDarkMode && ApplicationStyles.darkLinkText]}>
            в лист ожидания
          </FText>
        </FText>
      ) : (
        <FText style={[styles.text, isDarkMode && ApplicationStyles.darkLinkText]}>
          В лист ожидания
        </FText>
      )}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  text: {...Fonts.type.bold14, color: Colors.taviBlue},
  added: {...Fonts.type.bold14, color: Colors.grey54},
});
