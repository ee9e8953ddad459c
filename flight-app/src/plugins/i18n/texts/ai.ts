const ZH = {
  ai_helper_title: 'AI推荐航班',
  ai_helper_desc: '告诉AI你的偏好，帮你挑选合适的航班',
  ai_helper_modal_title: '智能标签',
  ai_helper_modal_desc: '根据您对航班的喜好智能匹配出合适的航班',
  ai_helper_btn_cell_txt: '纠结选择哪个航班？不妨试试【AI帮我选】',
  ai_helper_you_may_like: '猜你喜欢',
  ai_helper_others_may_choose: '大家可能会选',
  ai_helper_try_choose: ' 试试看选择一些偏好',
  ai_helper_no_more_than_three: ' 最多可以选择三个偏好',
  ai_helper_ai_recommend: ' AI将根据你的选择为你推荐合适的航班',
  ai_helper_please_choose: ' 请选择航班偏好',
  ai_helper_go: ' 开启AI帮我选',
  ai_helper_change_prefer: '更改偏好',
}

const EN = {
  ai_helper_title: 'ZyvraPick flights',
  ai_helper_desc: 'Tell us your preferences and get the right flights',
  ai_helper_modal_title: 'Smart labels',
  ai_helper_modal_desc: 'Smartly match the right flight based on your preferences.',
  ai_helper_btn_cell_txt: 'Still hesitanting?Click me to try [ZyvraPick]',
  ai_helper_you_may_like: 'You may like',
  ai_helper_others_may_choose: 'Others may choose',
  ai_helper_try_choose: ' Try to choose some preferences',
  ai_helper_no_more_than_three: ' You can choose up to three preferences',
  ai_helper_ai_recommend: ' AI will recommend some flights for you based on your choice',
  ai_helper_please_choose: ' Please select some preferences',
  ai_helper_go: ' Go!',
  ai_helper_change_prefer: 'Change prefe',
}

export default { ZH, EN }
