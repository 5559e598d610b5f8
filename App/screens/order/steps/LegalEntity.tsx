import type {LegalEntity as LegalEntityRecord, OrderRecord} from 'App/api/records/order';
import type {useDraft} from 'App/components/forms/useDraft';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions} from 'App/store/order/draft';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type LegalEntityProps = Pick<ReturnType<typeof useDraft<OrderRecord>>, 'getField' | 'errors'> & {
  company?: LegalEntityRecord;
  /** Only companies in Russia have to select a tax system. */
  isRussia: boolean;
};

type TaxationSystemProps = {company: LegalEntityRecord; isRussia: boolean; error?: string};

const TaxationSystem = ({company, isRussia, error}: TaxationSystemProps) => {
  const dispatch = useAppDispatch();
  const systems = useAppSelector(({stuff}) => stuff.taxationSystem);
  const isFetching = useAppSelector(({stuff}) => stuff.fetchingTaxationSystem);
  const [isChoosing, setIsChoosing] = useState(false);
  const load = () => dispatch(stuffActions.getTaxationSystem());
  useEffect(() => {
    dispatch(stuffActions.getTaxationSystem());
  }, [dispatch]);

  const open = () => {
    if (!systems) {
      load();
    }
    setIsChoosing(true);
  };
  const choose = (taxation_system: number) => () => {
    dispatch(orderDraftActions.updateOrderData({legalEntity: {...company, taxation_system}}));
    setIsChoosing(false);
  };
  const chosenId = Number(company.taxation_system);
  return (
    <>
      {isRussia && (
        <TouchableInputLike
          label="Система налогообложения"
          value={systems?.find(({id}) => id === chosenId)?.name}
          error={error}
          onPress={open}
          testID="taxationSystemInput"
        />
      )}
      <ModalWithList
        visibleModal={isChoosing}
        title="Система налогообложения"
        data={systems?.map(({id, name}) => ({option: id, name, itemId: `tax-${id}`})) ?? []}
        selected={chosenId}
        onPress={choose}
        onPressHideModal={() => setIsChoosing(false)}
      >
        {!systems && (
          <View style={styles.missing}>
            {isFetching ? (
              <Loader size={20} />
            ) : (
              <RetryLine text="Не удалось загрузить системы налогообложения." onPress={load} />
            )}
          </View>
        )}
      </ModalWithList>
    </>
  );
};

export const LegalEntity = ({company = {}, isRussia, getField, errors}: LegalEntityProps) => {
  // The user can't edit the tax number (INN) and the registration number (OGRN) of a company that
  // comes from the company register or their account.
  const areNumbersFixed = !!(
    company.okved_code ||
    company.opf_code ||
    company.isCustomCounterparty
  );

  return (
    <>
      <TouchableInputLike
        label="Название или ИНН организации"
        value={company.name}
        error={toMessage(errors.legalEntity ?? errors['legalEntity.name'])}
        onPress={() =>
          getInstance()?.push('LegalEntitiesSearch', {query: company.name, chosenFor: 'order'})
        }
        testID="organisationNameInput"
      />
      <Input
        {...getField('legalEntity.legal_address')}
        label="Юридический адрес"
        placeholder="620000, г. Екатеринбург, ул. Мира, д. 1, оф. 1"
      />
      <Input
        {...getField('legalEntity.inn')}
        label="ИНН"
        placeholder="000000000000"
        maxLength={12}
        keyboardType="numeric"
        editable={!areNumbersFixed}
        testID="innInput"
      />
      <Input
        {...getField('legalEntity.ogrn')}
        label="ОГРН"
        placeholder="000000000000000"
        maxLength={15}
        keyboardType="numeric"
        editable={!areNumbersFixed}
        testID="ogrnInput"
      />
      <TaxationSystem
        company={company}
        isRussia={isRussia}
        error={toMessage(errors['legalEntity.taxation_system'])}
      />
    </>
  );
};

const styles = StyleSheet.create({missing: {padding: LAYOUT_INDENT}});
