import type {ProfileItem} from 'App/api/records/user';
import {BalanceItem} from 'App/components/payment/BalanceItem';
import {SberCredit} from 'App/components/payment/SberCredit';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {toRecord} from 'App/helpers/server/coerce';
import type {Amount} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {appManifestSelector} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Images} from 'App/theme/Images';
import {getScreenSize} from 'App/theme/screenSize';
import {StyleSheet, View} from 'react-native';

type BonusBlockProps = {
  qty?: Amount;
  /** Shows an invitation instead of the balance. */
  isStub?: boolean;
  isRow?: boolean;
};

export const BonusBlock = ({qty, isStub, isRow}: BonusBlockProps) => (
  <BalanceItem
    renderImage={() => (
      <ImageWithErrorHandler source={Images.taviCoin} hideBackground style={styles.coin} />
    )}
    text={isStub ? Constants.bonusStubText : 'Бонусы'}
    balance={isStub ? undefined : qty || 0}
    isRow={isRow}
    onPress={() => getInstance()?.push('BonusInfo')}
    testID="profile-bonusBlock"
  />
);

const WIDE_SCREEN = 480;
const isRow = getScreenSize().width >= WIDE_SCREEN;

export const BalanceBlock = ({items}: {items: ProfileItem[]}) => {
  const hasBonuses = useAppSelector(state => !!appManifestSelector(state)?.showBonus);
  return (
    <View style={isRow ? styles.row : styles.column}>
      {items.map(({component, props}) => {
        if (component === 'SberCredit') {
          return <SberCredit key="SberCredit" isRow={isRow} />;
        }
        return component === 'BonusBlock' && hasBonuses ? (
          <BonusBlock key="BonusBlock" {...toRecord(props)} isRow={isRow} />
        ) : null;
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  coin: {width: 28, height: 28},
  // Subtract the margins of the cards from the margins of the row.
  row: {
    flexDirection: 'row',
    marginLeft: LAYOUT_INDENT - 16,
    marginRight: LAYOUT_INDENT - 4,
    marginBottom: -16,
  },
  column: {marginHorizontal: LAYOUT_INDENT, marginBottom: -16},
});
