import {SberColorID} from 'App/components/icons/brands';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {openOutside} from 'App/platform/openOutside';
import {selectSberbankAuthorize} from 'App/store/user';
import {BalanceItem} from './BalanceItem';
import {useCompanySberSignIn} from './useSberSignIn';

/**
 * Card with a company's credit limit. Without a limit, it links to information about instalments,
 * or to the sign-in of the bank.
 */
export const SberCredit = ({isRow}: {isRow?: boolean}) => {
  const isAuthorised = useAppSelector(selectSberbankAuthorize);
  const credit = useAppSelector(({user}) => user.sberCreditLimit);
  const isLoading = useAppSelector(({user}) => !!user.sberCreditLimitFetching);
  // Needs no callback: after the sign-in, the app automatically reloads the user and the credit
  // limit.
  const {signIn} = useCompanySberSignIn();
  if (!isAuthorised && !signIn) {
    return null;
  }
  const cardProps = {isRow, renderImage: () => <SberColorID />, testID: 'sberCredit'};
  if (credit?.success && credit.limit) {
    return (
      <BalanceItem {...cardProps} text="Кредитный лимит" balance={credit.limit} currencySign="₽" />
    );
  }
  if (!isAuthorised) {
    return <BalanceItem {...cardProps} text="Войти по СберБизнес ID" onPressInfo={signIn} />;
  }
  return (
    <BalanceItem
      {...cardProps}
      text="О покупках в рассрочку"
      onPressInfo={() => openOutside(Constants.sberBusinessCreditUrl)}
      withLoader={isLoading}
    />
  );
};
