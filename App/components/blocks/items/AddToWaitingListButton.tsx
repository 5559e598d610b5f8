import type {ServerStyle} from 'App/api/records/block';
import {useWaitingList} from 'App/components/items/useWaitingList';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {getInstance} from 'App/navigation/navigationHandle';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type AddToWaitingListButtonProps = {
  itemId?: number | string;
  itemSid?: number | string;
  /** Whether the item is in the waiting list. Used until the item's status is loaded. */
  inWaitingList?: boolean;
  style?: ServerStyle;
};

/**
 * Button that adds an unavailable item to the waiting list. If the item is already there, the
 * button opens the list.
 */
export const AddToWaitingListButton = (props: AddToWaitingListButtonProps) => {
  const {itemId, itemSid, inWaitingList} = props;
  const styles = useStyles();
  const {isWaiting, isAdding, toggle} = useWaitingList(
    {id: Number(itemId), sid: Number(itemSid) || undefined},
    {initialIsWaiting: inWaitingList},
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
        <FText style={styles.added}>
          Товар добавлен <FText style={styles.text}>в лист ожидания</FText>
        </FText>
      ) : (
        <FText style={styles.text}>В лист ожидания</FText>
      )}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.bold14, color: theme.accent},
  added: {...Fonts.type.bold14, color: theme.textSecondary},
}));
