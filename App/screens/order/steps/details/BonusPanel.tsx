import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BonusOffer} from 'App/api/records/payment';
import {Tavi} from 'App/components/icons';
import {BonusBadge} from 'App/components/items/BonusBadge';
import {ControlLabel} from 'App/components/ui/buttons/ControlLabel';
import {Switch} from 'App/components/ui/buttons/Switch';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {splitTemplate} from 'App/helpers/text/templates';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {selectBonus, selectBonusChoice} from 'App/store/order/paymentChoices';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Fragment} from 'react';
import {View} from 'react-native';
import {CostRow} from './CostRow';

const writeAmount = ({prefix = '', value}: {prefix?: string; value?: number} = {}) =>
  `${prefix}${setDecimalPoint(value ?? 0, true)}`;

const BonusBalance = ({balance}: {balance: NonNullable<BonusOffer['balance']>}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const explain = () => {
    IvuAnalytics.popupView('bonus_balance', 'view', getInstance()?.getCurrentRoute());
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        titleModal: 'Бонусы',
        description: balance.tooltip?.join('\n\n'),
        buttonTitle: 'Понятно',
      }),
    );
  };
  return (
    <View style={styles.row}>
      <FText style={styles.text}>Баланс бонусов</FText>
      <BonusBadge bonus={balance.value} onPress={explain} />
    </View>
  );
};

type WriteOffSwitchProps = {
  writeOff: NonNullable<BonusOffer['writeOff']>;
  isOn: boolean;
  isDisabled: boolean;
};

const WriteOffSwitch = ({writeOff, isOn, isDisabled}: WriteOffSwitchProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const title = [writeOff.text, writeOff.value && writeAmount(writeOff)].filter(Boolean).join(' ');
  const spend = (isSpendingBonuses: boolean) => {
    IvuAnalytics.switchBonus(isSpendingBonuses ? 'switch_on' : 'switch_off');
    dispatch(orderDraftActions.updateOrderData({isSpendingBonuses}));
  };
  return (
    <View style={styles.row}>
      <ControlLabel style={styles.offer} disabled={isDisabled} onPress={() => spend(!isOn)}>
        <FText style={[styles.text, isDisabled && styles.blocked]}>{title}</FText>
        {!!writeOff.value && (
          <Tavi color={isDisabled ? styles.blocked.color : undefined} size={14} />
        )}
      </ControlLabel>
      <Switch
        value={isOn}
        onValueChange={spend}
        disabled={isDisabled}
        isLighter
        accessibilityLabel={title}
      />
    </View>
  );
};

export const BonusPanel = ({offer}: {offer: BonusOffer}) => {
  const styles = useStyles();
  const hasPromoCode = useAppSelector(state => !!orderSelector(state).promo_code);
  // A negative number of bonuses is spent on the order, a positive one is earned.
  const isWritingOff = !!useAppSelector(selectBonusChoice)?.startsWith('-');
  // Whether the order's sum or payment method has changed, and the new bonuses haven't loaded yet.
  const isStale = useAppSelector(state => !selectBonus(state));
  const {balance, writeOff, notice} = offer;
  // The server sends a separate number for orders on which the user spends bonuses.
  const earned = isWritingOff ? offer.afterWriteOff?.receive : offer.receive;
  const canWriteOff = !hasPromoCode && !isStale && !!writeOff?.value && !writeOff.isDisabled;

  if (!Object.values(offer).some(Boolean)) {
    return null;
  }
  return (
    <View style={styles.panel} testID="bonusPanel">
      {balance && <BonusBalance balance={balance} />}
      {!hasPromoCode && !!offer.receive && (
        <CostRow
          title="Начислим бонусы"
          cost={isStale ? undefined : writeAmount(earned)}
          kind="bonus"
        />
      )}
      {writeOff && (
        <WriteOffSwitch writeOff={writeOff} isOn={isWritingOff} isDisabled={!canWriteOff} />
      )}
      {hasPromoCode && <FText style={styles.hint}>Бонусы доступны для заказов без промокода</FText>}
      {!!notice?.text && !isWritingOff && !hasPromoCode && <BonusNotice {...notice} />}
    </View>
  );
};

/**
 * Message from the server. A coin icon marks amounts in bonuses, to distinguish them from roubles.
 */
const BonusNotice = (notice: NonNullable<BonusOffer['notice']>) => {
  const styles = useStyles();
  const {text = ''} = notice;
  const parts = splitTemplate(text, notice) ?? [{item: text, isValue: false}];
  return (
    <View style={styles.notice}>
      {parts.map(({item, isValue}) => (
        <Fragment key={item}>
          <FText style={isValue ? styles.gold : styles.hint}>{item.trim()}</FText>
          {isValue && !!item && <Tavi color={styles.gold.color} size={14} />}
        </Fragment>
      ))}
    </View>
  );
};

const useStyles = themed(theme => ({
  panel: {gap: 12, padding: 16, borderRadius: 8, borderWidth: 1, borderColor: theme.barBorder},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
  },
  offer: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
  blocked: {color: theme.isDarkMode ? Colors.grey54 : Colors.grey24},
  notice: {flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 4},
  hint: {...Fonts.type.base12, flexShrink: 1, color: theme.textSecondary},
  gold: {...Fonts.type.bold12, color: Colors.gold},
}));
