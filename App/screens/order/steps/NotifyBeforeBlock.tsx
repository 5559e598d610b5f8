import type {DeliveryService} from 'App/api/records/delivery';
import {Switch} from 'App/components/ui/buttons/Switch';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {orderDraftActions} from 'App/store/order/draft';
import {selectOrder} from 'App/store/order/wholeOrder';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';

type NotifyBeforeBlockProps = {notifyBefore: NonNullable<DeliveryService['notify_before']>};

const OFF = 0;

/** Lets the user choose whether and when the courier calls before the delivery. */
export const NotifyBeforeBlock = ({notifyBefore}: NotifyBeforeBlockProps) => {
  const {text, items = [], default_id} = notifyBefore;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const chosen = useAppSelector(state => selectOrder(state).notify_before);
  const [isChoosing, setIsChoosing] = useState(false);
  /** Restored when the user switches the call on again. */
  const [lastChoice, setLastChoice] = useState(chosen || default_id);
  const choose = (notify_before = default_id) =>
    dispatch(orderDraftActions.updateOrderData({notify_before}));

  const time = items.find(({id}) => id === chosen)?.text;
  return (
    <View style={styles.row} testID="notifyBefore">
      <FText style={styles.text}>
        {text}
        {!!chosen && !!time && (
          <FText style={styles.link} onPress={() => setIsChoosing(true)} accessibilityRole="link">
            {` ${time.replace(' ', '\u00a0')}`}
          </FText>
        )}
      </FText>
      <Switch
        value={!!chosen}
        onValueChange={() => choose(chosen ? OFF : lastChoice)}
        accessibilityLabel={text}
        testID="callSwitch"
      />
      <ModalWithList
        visibleModal={isChoosing}
        title="Когда позвонить"
        data={items.map(({id, text: name}) => ({option: id, name}))}
        selected={chosen}
        onPress={id => () => {
          setLastChoice(id);
          choose(id);
          setIsChoosing(false);
        }}
        onPressHideModal={() => setIsChoosing(false)}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  text: {...Fonts.type.base16, flex: 1, color: theme.text},
  link: {color: theme.accent},
}));
