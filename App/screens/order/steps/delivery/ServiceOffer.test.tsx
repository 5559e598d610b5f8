import {press, renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {screen} from '@testing-library/react-native';
import {ServiceOffer} from './ServiceOffer';

const WITHOUT_MOVERS = 37;
const ASSEMBLY = 5;

// Otherwise, the check that no sheet opens would run before the sheet's code has loaded.
beforeAll(Sheet.load);

test.each([
  {answer: 'Подключить', recommendedId: ASSEMBLY, effect: 'adds the service', isSelected: true},
  {answer: 'Отказаться', recommendedId: ASSEMBLY, effect: 'adds nothing', isSelected: false},
  {answer: 'Отключить', recommendedId: WITHOUT_MOVERS, effect: 'removes movers', isSelected: true},
  {answer: 'Оставить', recommendedId: WITHOUT_MOVERS, effect: 'keeps movers', isSelected: false},
])(
  'in the sheet about an extra delivery service, the answer "$answer" $effect',
  async ({answer, recommendedId, isSelected}) => {
    const onSelect = jest.fn();
    const offer = {id: 1, auto_popup: {title: 'Услуга', selected_id: recommendedId}};
    const unavailableOffer = {id: 2, auto_popup: {title: 'Недоступно', selected_id: 99}};
    renderInApp(
      <ServiceOffer
        services={[[offer, {id: recommendedId}], [unavailableOffer]]}
        selectedIds={[]}
        onSelect={onSelect}
      />,
    );
    await screen.findByText('Услуга');
    await press(answer);
    expect(onSelect.mock.calls).toEqual(isSelected ? [[recommendedId]] : []);
    expect(screen.queryByText('Услуга')).toBeNull();
  },
);

test.each([
  {about: 'a service that is already selected', recommendedId: ASSEMBLY, selectedIds: ['5']},
  {
    about: 'preselected movers that the user has deselected',
    recommendedId: WITHOUT_MOVERS,
    selectedIds: [],
  },
])('no sheet opens about $about', ({recommendedId, selectedIds}) => {
  const offer = {
    id: 38,
    is_preselected: recommendedId === WITHOUT_MOVERS,
    auto_popup: {title: 'Услуга', selected_id: recommendedId},
  };
  const services = [[offer, {id: recommendedId}]];
  renderInApp(<ServiceOffer services={services} selectedIds={selectedIds} onSelect={jest.fn()} />);
  expect(screen.queryByText('Услуга')).toBeNull();
});
