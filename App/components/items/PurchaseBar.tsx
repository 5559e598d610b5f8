import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ItemCalc} from 'App/components/cart/ItemCalc';
import {Checkmark} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useBottomBarInset} from 'App/helpers/hooks/useBottomInset';
import {getBalanceText} from 'App/helpers/item/calculator';
import {getSubtitleCartButton} from 'App/helpers/item/prices';
import {getInstance} from 'App/navigation/navigationHandle';
import {KeyboardBar} from 'App/platform/keyboard';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {selectUser} from 'App/store/user';
import {selectHasLegalEntity} from 'App/store/user/activeCounterparty';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {useWaitingList} from './useWaitingList';

type PurchaseBarProps = {
  item: Item;
  currencySign: string;
  /**
   * Set while another variant loads. Shows a loader, because the user no longer wants to buy the
   * current variant.
   */
  isSwitching?: boolean;
};

/** Shown instead of the cart button if only companies can buy the item. Lets guests sign in. */
const CompaniesOnly = () => {
  const isGuest = useAppSelector(state => !selectUser(state));
  const {route} = usePressOrigin();
  const styles = useStyles();
  const signIn = () => {
    getInstance()?.navigate('SignScreens', {screen: 'Login'});
    IvuAnalytics.itemLegalEntityClick('login', route);
  };
  return (
    <TouchableOpacity onPress={signIn} disabled={!isGuest} accessibilityRole="button">
      <FText style={styles.note}>
        <FText style={isGuest && styles.link}>Войдите</FText> как юрлицо/ИП, чтобы купить товар
      </FText>
    </TouchableOpacity>
  );
};

/** Button that adds a sold-out item to the waiting list. */
const SoldOut = ({item}: {item: Item}) => {
  const theme = useTheme();
  const styles = useStyles();
  const {isWaiting, isAdding, toggle} = useWaitingList(item);
  return (
    <>
      <Button
        type="secondaryM"
        title={isWaiting ? 'В листе ожидания' : 'В лист ожидания'}
        Icon={isWaiting ? Checkmark : undefined}
        iconProps={{color: theme.text}}
        shouldShowIcon
        isLoading={isAdding}
        onPress={isWaiting ? () => getInstance()?.navigate('WaitingList') : toggle}
        testID={isWaiting ? 'waitListButton' : 'addToWaitList'}
      />
      <FText style={styles.note}>Нет в наличии</FText>
    </>
  );
};

type PurchaseOptionsProps = Pick<PurchaseBarProps, 'item' | 'currencySign'>;

/** Cart button. If the item isn't in stock, says so instead. */
const PurchaseOptions = ({item, currencySign}: PurchaseOptionsProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const stock = useAppSelector(state => selectStock(state, item.id));
  switch (stock) {
    case 'notSoldHere':
      return (
        <FText style={styles.notHere} testID="notAvailableInRegion">
          Недоступно в вашем регионе
        </FText>
      );
    case 'soldOut':
      return <SoldOut item={item} />;
    default:
      return (
        <ItemCalc
          item={item}
          subtitle={getSubtitleCartButton(status, item, currencySign)}
          balance={getBalanceText(status)}
          // Reload the variants, because they show how many of each are in the cart.
          onSuccessUpdate={() => dispatch(catalogActions.getItemModifiersGroupRequest(item.id))}
        />
      );
  }
};

/** Bar for buying the item on screen. If that is impossible, says why. */
export const PurchaseBar = ({item, currencySign, isSwitching}: PurchaseBarProps) => {
  const styles = useStyles();
  const isStatusLoaded = useAppSelector(state => !!selectItemStatus(state, item.id).id);
  const hasCompany = useAppSelector(selectHasLegalEntity);
  const [height, setHeight] = useState(0);
  const inset = useBottomBarInset();
  useBottomBar(height - inset);

  const needsCompany = item.isOnlyForLegalEntities && !hasCompany;
  const isLoading = isSwitching || (!needsCompany && !isStatusLoaded);
  const renderContent = () => {
    if (isLoading) {
      return <Loader size={20} style={styles.loader} />;
    }
    return needsCompany ? (
      <CompaniesOnly />
    ) : (
      <PurchaseOptions item={item} currencySign={currencySign} />
    );
  };
  return (
    <KeyboardBar>
      <View
        // Keep the height of the bar while another variant loads.
        style={[styles.bar, !!inset && {paddingBottom: inset}, isLoading && {minHeight: height}]}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
        testID="itemViewCalc"
      >
        {renderContent()}
      </View>
    </KeyboardBar>
  );
};

const useStyles = themed(theme => ({
  bar: {
    borderTopWidth: 1,
    borderTopColor: theme.barBorder,
    justifyContent: 'center',
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 8,
    backgroundColor: theme.background,
  },
  loader: {height: 48},
  note: {...Fonts.type.base14, paddingVertical: 4, textAlign: 'center', color: theme.textMuted},
  link: {color: theme.accent},
  notHere: {...Fonts.type.bold16, paddingVertical: 13, textAlign: 'center', color: theme.textMuted},
}));
